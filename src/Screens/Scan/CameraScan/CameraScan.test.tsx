/*
 * Drives the camera screen inside a navigator with the camera replaced: the mock keeps the
 * screen's read callback, and scan calls it as the camera would. The tests open the screen with
 * params and tenant settings, report codes, and look at the route and params that result.
 */
import { act, screen } from '@testing-library/react-native'
import { MultipleBarcodeHandler } from '@/dialogs'
import { navigateTo, navigationRef } from '@/navigation/navigate'
import { renderScreen, type StateParts } from '@/testing/renderScreen'
import { CameraScan } from './CameraScan'

/**
 * Jest lifts the mock factory above the imports and lets it use outside variables only if their
 * names begin with "mock". Each render stores the callback anew, so a scan reaches the handler of
 * the latest render.
 */
let mockReport: (scan: { data: string }) => void
jest.mock('@/Components/BarcodeCamera/BarcodeCamera', () => ({
  BarcodeCamera: ({ onBarCodeRead }: { onBarCodeRead: typeof mockReport }) => {
    mockReport = onBarCodeRead
    return null
  },
}))
/**
 * The async act lets the handler's awaits settle before the test goes on.
 */
const scan = (data: string) => act(async () => void mockReport({ data }))

const GTIN = '09521234543213'
/**
 * The item pattern takes codes that begin with 0 or BOX, which makes CAR-1 the refused one. The
 * spread is shallow: an override replaces a whole setting.
 */
const state = (application: object = {}): StateParts => ({
  application: {
    data: {
      name: 'Pellumo',
      tenantId: 'pellumo',
      processes: [],
      supportedBarcodes: { gs1: true },
      scanSettings: { enabled: true, itemPattern: '^(0|BOX)' },
      ...application,
    },
  },
})
const open = (params: object, application?: object) =>
  renderScreen(<CameraScan {...({} as any)} />, { name: 'CameraScan', params, state: state(application) })

beforeEach(() => {
  jest.spyOn(console, 'log').mockImplementation(() => {})
  jest.spyOn(console, 'warn').mockImplementation(() => {})
})

test('a code goes to the product step once, with its fields and what else the opener passed', async () => {
  const { getRoute } = open({ title: 'Goods in', name: 'goods-in', processId: 'p1', location: { name: 'A1' } })
  expect(screen.getByLabelText('Goods in (1/3)')).toBeOnTheScreen()
  const before = navigationRef.getRootState()!.routes.length
  // 01 leads the 14-digit item number and 10 the batch, so the barcode is the GTIN and LOT becomes
  // a field.
  await scan(`01${GTIN}10LOT`)
  // The first code has been taken, so this one must not add a second route.
  await scan('BOX-1')
  expect(navigationRef.getRootState()!.routes).toHaveLength(before + 1)
  expect(getRoute()).toMatchObject({
    name: 'ProductInfo',
    params: {
      barcode: GTIN,
      gs1Fields: { batchNumber: 'LOT' },
      returnScreen: 'CameraScan',
      captureLocation: false,
      processId: 'p1',
      location: { name: 'A1' },
    },
  })
  // Back on the screen a code is accepted again, so the lock must not outlast the visit.
  act(() => navigateTo('CameraScan'))
  await scan('BOX-2')
  expect(getRoute()).toMatchObject({ name: 'ProductInfo', params: { barcode: 'BOX-2' } })
})

// CAR-1 fails the item pattern, so its arrival in the last two cases shows that no check is made
// there.
test.each([
  ['the batch list', { name: 'goods-out', isBatch: true }, 'BOX-1', 'BatchScan', { barcode: 'BOX-1' }],
  [
    'the screen that asked, unchecked',
    { name: 'orders', returnScreen: 'OrderDetails', orderDetails: { orderId: 'o1' } },
    'CAR-1',
    'OrderDetails',
    { scannedBarcode: 'CAR-1', orderId: 'o1' },
  ],
  ['the product step, unchecked, in a search', { name: 'search' }, 'CAR-1', 'ProductInfo', { barcode: 'CAR-1' }],
])('a code goes to %s', async (_case, params, code, name, passed) => {
  const { getRoute } = open(params)
  await scan(code)
  expect(getRoute()).toMatchObject({ name, params: passed })
})

test('a code that the pattern refuses is told, and the next one is taken all the same', async () => {
  const { getRoute } = open({ name: 'goods-in' })
  await scan('CAR-1')
  expect(screen.getByText('Invalid Item Code')).toBeOnTheScreen()
  // The refusal left the lock open, so this code counts although nobody dismissed the message.
  await scan('BOX-1')
  expect(getRoute()?.name).toBe('ProductInfo')
  expect(screen.queryByText('Invalid Item Code', { includeHiddenElements: true })).toBeNull()
})

test('a handler gets the code, shortened for its customer, and the screen closes', async () => {
  const onScan = jest.fn()
  const { getRoute } = open({ customOnScanHandler: onScan }, { isQvra: true })
  // The last three characters, 101, are cut off for this customer.
  await scan('0195212345432131101')
  expect(onScan).toHaveBeenCalledTimes(1)
  expect(onScan.mock.lastCall[0]).toBe('0195212345432131')
  expect(getRoute()?.name).toBe('Home')
})

test('of several values the user picks one; meanwhile the camera asks no second time', async () => {
  const showSelection = jest.fn()
  MultipleBarcodeHandler.setRef({ showSelection })
  const { getRoute } = open({ name: 'search' })
  await scan('BOX-1;BOX-2')
  // The lock is set before the choice is awaited, so this repeat returns without opening a second
  // dialog.
  await scan('BOX-1;BOX-2')
  expect(showSelection).toHaveBeenCalledTimes(1)
  await act(async () => showSelection.mock.lastCall[0].onSelect('BOX-2'))
  expect(getRoute()).toMatchObject({ name: 'ProductInfo', params: { barcode: 'BOX-2' } })
  // The ref is shared by the whole module, so it is cleared for whatever runs next.
  MultipleBarcodeHandler.setRef(null)
})
