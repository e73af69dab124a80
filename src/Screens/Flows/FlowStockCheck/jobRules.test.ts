import type { User } from '@/constants'
import { createAppStore } from '@/store'
import { LOGIN } from '@/store/auth'
import { BackgroundSyncStatus, taskHandedOver, updateBackgroundTask } from '@/store/backgroundSync'
import { getQueuedStatus } from './jobRules'

const { INIT, LOADING, QUEUED, PAUSED, ERROR } = BackgroundSyncStatus

test.each([
  ['waits for the connection or its turn', INIT, 'completing', 2],
  ['is being sent', LOADING, 'completing', 2],
  ['is in the hands of the service', QUEUED, 'completing', 2],
  ['has failed', PAUSED, undefined, 1],
  ['was accepted, and then failed', ERROR, undefined, 1],
])('a job whose completion %s, and one more completion of it', (_case, status, shown, left) => {
  const store = createAppStore()
  store.dispatch(LOGIN({ _id: 'ana' } as User))
  const complete = (orderId: string) =>
    store.dispatch(taskHandedOver(null, { processName: 'count_complete', dataToSend: { flowId: 'F', orderId } }))
  const getQueue = () => store.getState().backgroundSync.data
  for (const job of ['another', 'job']) {
    complete(job)
    store.dispatch(updateBackgroundTask({ id: getQueue().at(-1)!.id, item: { status } }))
  }
  expect(getQueuedStatus(getQueue(), 'job')).toBe(shown)

  complete('job')
  expect(getQueuedStatus(getQueue(), 'job')).toBe('completing')
  expect(getQueue().filter(({ dataToSend }) => dataToSend.orderId === 'job')).toHaveLength(left)
  expect(getQueue().map(({ index }) => index)).toEqual([...getQueue().keys()])
})
