import { act, fireEvent, screen } from '@testing-library/react-native'
import { DeviceEventEmitter } from 'react-native'
import { getGroupByEnteriesFlowStockCheckJob, updateFlowStockCheckJobWithLocation } from '@/api/flows'
import { getInventoryItem } from '@/api/inventory'
import { beginSession } from '@/api/session'
import type {
  FlowSettings,
  FlowStockCheckEntryGroup,
  FlowStockCheckSubmitItem,
  InventoryRecord,
  User,
} from '@/constants'
import { handleScanStockcheck } from '@/database/handleScanStockcheck'
import * as jobStore from '@/database/jobStore'
import { getExitWarning } from '@/dialogs'
import { navigationRef } from '@/navigation/navigate'
import { alert } from '@/platform/alert'
import { store } from '@/store'
import { forceLogout } from '@/store/auth'
import {
  BackgroundSyncStatus,
  type BackgroundTask,
  cutIntoChunks,
  setChunksForBackgroundTask,
  updateBackgroundTaskChunk,
} from '@/store/backgroundSync'
import { newId } from '@/store/newId'
import { renderScreen, type StateParts } from '@/testing/renderScreen'
import { pass, press, scan, settle } from '@/testing/steps'
import { FlowStockCheckJobDetailsScreen } from './FlowStockCheckJobDetailsScreen'

jest.mock('@/api/flows')
jest.mock('@/api/inventory')
jest.mock('@/platform/alert')
const lookUp = jest.mocked(getInventoryItem)

const itemOf = (tag = '') => ({ _id: `id-${tag}`, tag, defaultQuantity: 12, defaultSecondaryQuantity: 144 })
/** As every request does when its session ends. */
const untilSignOut = () =>
  new Promise<never>((_, reject) => {
    const stopListening = store.subscribe(() => {
      if (store.getState().auth.user) return
      stopListening()
      reject(new Error('Your session has ended'))
    })
  })

async function openJob(settings: FlowSettings, state?: StateParts) {
  const Screen = FlowStockCheckJobDetailsScreen as unknown as () => null
  const flow = { _id: 'flow', type: 'stock_check', settings: { locationSource: 'flowsetting', ...settings } }
  beginSession()
  const view = renderScreen(<Screen />, {
    params: { order: { _id: 'job' }, flow },
    state: {
      auth: { user: { _id: 'ana' } as User, environment: 'live' },
      application: { connectivity: true },
      ...state,
    },
  })
  await settle()
  return view
}

beforeEach(() => {
  jest.useFakeTimers()
  lookUp.mockReset().mockImplementation(async (tag) => itemOf(tag) as InventoryRecord)
})
afterEach(() => jest.useRealTimers())

const waits: [string, string[], (scanned: string) => Promise<() => void>][] = [
  [
    'its item is looked up',
    ['BOLT ×1'],
    async (scanned) => {
      const { unmount } = await openJob({ existingSource: 'none' })
      lookUp.mockImplementation(untilSignOut)
      await scan(scanned)
      return unmount
    },
  ],
  [
    'its packs are asked for',
    ['BOLT ×24', 'NUT ×12'],
    async (scanned) => {
      const { unmount } = await openJob({ existingSource: 'none' })
      await scan(scanned)
      await settle(() => fireEvent.press(screen.getByTestId('stockcheck-action-box')))
      await scan(scanned, 'NUT')
      return unmount
    },
  ],
  [
    'its list has just been brought along to another location',
    ['BOLT ×12'],
    async (scanned) => {
      const { unmount, getRoute } = await openJob({ existingSource: 'none' })
      await scan(scanned)
      await press('clear LOC-WRITE-OFF')
      await settle(() => jest.mocked(alert).mock.lastCall?.[2]?.[0]?.onPress?.())
      const { onLocationConfirm } = getRoute()!.params as { onLocationConfirm: (place: object) => void }
      await settle(() => onLocationConfirm({ name: 'A-01' }))
      await settle(() => navigationRef.goBack())
      return unmount
    },
  ],
  [
    'the expected stock is loading',
    ['BOLT ×1'],
    async (scanned) => {
      jest.mocked(getGroupByEnteriesFlowStockCheckJob).mockImplementation(untilSignOut)
      jest.mocked(updateFlowStockCheckJobWithLocation).mockImplementation(untilSignOut)
      await handleScanStockcheck([{ tag: 'LEFT-IN-ANOTHER-JOB' }], false)
      const { unmount } = await openJob({})
      await scan(scanned)
      return unmount
    },
  ],
]
test.each(waits)('a scan outlives a session that ends while %s', async (_case, kept, begin) => {
  const unmount = await begin('BOLT')
  expect(getExitWarning(true)).toBe('Your scanned items will be lost.')
  await act(() => store.dispatch(forceLogout()))
  unmount()
  await pass(1000)
  const [work] = store.getState().backgroundSync.parked
  const items = work?.task.dataToSend.items as FlowStockCheckSubmitItem[]
  expect(items.map(({ productBarCode, product }) => `${productBarCode} ×${product.quantity}`)).toEqual(kept)
})

test('an item of the list just submitted is not taken for the next location', async () => {
  const { getRoute } = await openJob({ existingSource: 'none' })
  await scan('BOLT')
  for (const name of ['Enter', /^Submit/, /^YES/]) {
    await press(name)
    await pass(1000)
  }
  const { isItemTag } = getRoute()!.params as { isItemTag: (tag: string) => boolean }
  expect(['BOLT', 'A-01'].map(isItemTag)).toEqual([true, false])
})

test('a tag refused while the count was being submitted can be read again when that fails', async () => {
  jest.mocked(getGroupByEnteriesFlowStockCheckJob).mockResolvedValue({} as never)
  jest.mocked(updateFlowStockCheckJobWithLocation).mockResolvedValue({} as never)
  await openJob({})
  await pass(1000)
  const read = (tid: string) => settle(() => DeviceEventEmitter.emit('onRfidRead', [{ data: '424F4C54', tid }]))
  await read('E1')
  await pass(1000)
  const failLate = () => new Promise<never>((_, fail) => setTimeout(fail, 500, new Error('The disk is full')))
  jest.spyOn(jobStore, 'takeUnsentUnits').mockImplementationOnce(failLate)
  await press('Enter')
  await press(/^Submit|^Save stockcheck/)
  await pass(600)
  await read('E2')
  await pass(1000)
  expect(jest.mocked(alert).mock.lastCall?.[0]).toBe('The disk is full')
  await read('E2')
  await pass(1000)
  expect(screen.getByRole('tab', { name: /Extras/ })).toHaveTextContent(/2/)
})

test('a long count on its way is fetched again once, when its last part has arrived', async () => {
  const { INIT, LOADING, SUCCESS } = BackgroundSyncStatus
  const location = 'LOC-WRITE-OFF'
  const items = ['BOLT', 'NUT'].map((tag) => {
    return { product: { tag, quantity: 1 }, locationBarCode: location, productBarCode: tag }
  })
  const dataToSend = { flowId: 'flow', orderId: 'job', items }
  const task = { id: 'count', index: 0, processName: 'stock_check', status: INIT, dataToSend } as BackgroundTask
  const fetchEntries = jest.mocked(getGroupByEnteriesFlowStockCheckJob).mockReset().mockResolvedValue({ content: [] })
  jest.mocked(updateFlowStockCheckJobWithLocation).mockResolvedValue({} as never)
  await openJob({}, { backgroundSync: { data: [task], chunks: [] } })
  await pass(1000)
  const extras = screen.getByRole('tab', { name: /Extras/ })
  expect(extras).toHaveTextContent(/2$/)

  // Another device has counted a screw meanwhile; of a nail there is no entry left.
  const recorded = ['BOLT', 'NUT', 'SCREW'].map((tag) => {
    return { inventoryDetails: { tag }, entries: [{ quantity: 1, toLocationBarCode: location, productDetails: {} }] }
  })
  const withoutEntries = { inventoryDetails: { tag: 'NAIL' } } as FlowStockCheckEntryGroup
  fetchEntries.mockClear().mockResolvedValue({ content: [withoutEntries, ...recorded] })
  const report = (index: number, status: BackgroundSyncStatus) =>
    store.dispatch(updateBackgroundTaskChunk({ taskId: 'count', index, item: { status } }))
  const chunks = cutIntoChunks(items, 1, newId)
  await settle(() => [store.dispatch(setChunksForBackgroundTask({ taskId: 'count', chunks })), report(0, LOADING)])
  await settle(() => [report(0, SUCCESS), report(1, LOADING)])
  await pass(2000)
  expect(fetchEntries).not.toHaveBeenCalled()
  await settle(() => report(1, SUCCESS))
  await pass(2000)
  expect(fetchEntries).toHaveBeenCalledTimes(1)
  expect(extras).toHaveTextContent(/3$/)
})
