/*
 * Checks that fetchCounted joins what the service has recorded with what still waits in the queue,
 * and that nothing shows twice while a count moves from one to the other. The API modules are
 * mocked, but the store is real, so the tests move tasks along by dispatching to it. Most results
 * are compared as tags in order: recorded ones first, queued ones after them.
 */
import { getGroupByEnteriesFlowStockCheckJob } from '@/api/flows'
import { checkOperationStatus } from '@/api/items'
import type { FlowStockCheckEntryGroup, Gs1Fields, User } from '@/constants'
import { store } from '@/store'
import {
  BackgroundSyncStatus,
  type BackgroundTask,
  updateBackgroundTask,
  updateTasksAndChunks,
} from '@/store/backgroundSync'
import { setState } from '@/testing/renderScreen'
import { fetchCounted } from './fetchCounted'

jest.mock('@/api/flows')
jest.mock('@/api/items')
const getRecorded = jest.mocked(getGroupByEnteriesFlowStockCheckJob)

/**
 * A recorded count of one unit at location A; product details are given only where a unit must be
 * recognised.
 */
const group = (tag: string, productDetails: Gs1Fields = {}): FlowStockCheckEntryGroup => ({
  inventoryDetails: { tag },
  entries: [{ quantity: 1, toLocationBarCode: 'A', productDetails }],
})
/**
 * A queued count of one unit. The tag stands both in the product and as its barcode, and another
 * job id makes it one that must be left out.
 */
const task = (id: string, tag: string, product: Gs1Fields = {}, job = 'job') =>
  ({
    id,
    processName: 'stock_check',
    status: BackgroundSyncStatus.INIT,
    dataToSend: {
      flowId: 'flow',
      orderId: job,
      items: [{ product: { ...product, tag, quantity: 1 }, locationBarCode: 'A', productBarCode: tag }],
    },
  }) as BackgroundTask

const tagsOf = async () =>
  (await fetchCounted('flow', 'job'))?.content?.map(({ inventoryDetails }) => inventoryDetails.tag)

test('what waits in the queue is counted, but for a unit that the service has after all', async () => {
  // BOLT is only queued, so it is added at the end. PUMP with S1 is recorded too and is dropped
  // from the queue's share. The queued NUT belongs to another job, so the NUT in the result is the
  // recorded one.
  const data = [task('1', 'BOLT'), task('2', 'PUMP', { serialNumber: 'S1' }), task('3', 'NUT', {}, 'another')]
  setState({ backgroundSync: { data, chunks: [] } })
  // A group without entries must neither break the search for known units nor vanish from the
  // result.
  const withoutEntries = { inventoryDetails: { tag: 'NAIL' } } as FlowStockCheckEntryGroup
  getRecorded.mockResolvedValue({ content: [group('PUMP', { serialNumber: 'S1' }), group('NUT'), withoutEntries] })
  expect(await tagsOf()).toEqual(['PUMP', 'NUT', 'NAIL', 'BOLT'])
})

test('what arrives while the service is asked is counted once', async () => {
  setState({ backgroundSync: { data: [task('1', 'BOLT')], chunks: [] } })
  // The reset clears earlier calls, which could otherwise add to the two that are expected below.
  getRecorded.mockReset().mockResolvedValue({ content: [group('BOLT')] })
  // The task succeeds during the first request, so the queue differs before and after it. That
  // answer is thrown away, and the second request finds BOLT recorded and the queue empty.
  getRecorded.mockImplementationOnce(async () => {
    store.dispatch(updateBackgroundTask({ id: '1', item: { status: BackgroundSyncStatus.SUCCESS } }))
    return { content: [group('BOLT')] }
  })
  expect(await tagsOf()).toEqual(['BOLT'])
  expect(getRecorded).toHaveBeenCalledTimes(2)
})

test('a count whose reply is due is waited for: the service may have recorded it already', async () => {
  const waiting = task('1', 'BOLT')
  const chunk = { id: 'chunk', index: 0, retries: 0, message: '', items: waiting.dataToSend.items ?? [] }
  // Task and chunk get the same status in one dispatch, so the store never shows them disagreeing.
  const setStatus = (status: BackgroundSyncStatus) =>
    store.dispatch(
      updateTasksAndChunks({
        chunkUpdates: [{ taskId: '1', index: 0, item: { status } }],
        taskUpdates: [{ id: '1', item: { status } }],
      }),
    )
  setState({ backgroundSync: { data: [{ ...waiting, index: 0 }], chunks: [[{ ...chunk, status: waiting.status }]] } })
  setStatus(BackgroundSyncStatus.LOADING)
  getRecorded.mockReset().mockResolvedValue({ content: [group('BOLT')] })
  // The reply comes after 100 ms, within the second that is allowed for it. The load looks again
  // after its pause of 250 ms and asks only then. Asking at once would give BOLT twice, since
  // without a serial number or TID the queued one can't be matched to the recorded one.
  setTimeout(() => setStatus(BackgroundSyncStatus.SUCCESS), 100)
  expect(await tagsOf()).toEqual(['BOLT'])
})

/**
 * Each case gives a title, the state that the service reports for the operation, and what it has
 * recorded by then. When nothing is recorded, the one BOLT has to come from the queue.
 */
const operations: [string, 'processing' | 'succeeded' | 'failed', FlowStockCheckEntryGroup[]][] = [
  ['is working on it', 'processing', []],
  ['has just recorded it, which the queue has not heard yet', 'succeeded', [group('BOLT')]],
  ['has given it up, and it waits for "Retry"', 'failed', []],
]
test.each(operations)(
  'a count accepted for later is counted once while the service %s',
  async (_case, status, recorded) => {
    const accepted = { ...task('1', 'BOLT'), index: 0, status: BackgroundSyncStatus.QUEUED }
    const chunk = { id: 'chunk', index: 0, retries: 0, message: '', items: accepted.dataToSend.items ?? [] }
    setState({
      auth: { user: { _id: 'ana' } as User, environment: 'live' },
      backgroundSync: { data: [accepted], chunks: [[{ ...chunk, status: accepted.status, operationId: 'X' }]] },
    })
    // The answer is for operation X, the id that the chunk carries, which ties it to the queued
    // count.
    jest.mocked(checkOperationStatus).mockResolvedValue({ operations: [{ operationId: 'X', status }] })
    getRecorded.mockReset().mockResolvedValue({ content: recorded })
    expect(await tagsOf()).toEqual(['BOLT'])
  },
)
