/*
 * Plays whole scans against the kit screen, with the inventory and kit calls, the alert and the
 * barcode scanner mocked. The scan helper calls the handler that was last given to the scanner
 * hook, and the tests then check the route, the alerts or the text shown. openKit renders the
 * screen and scans the kit's code first, so the scans after it act on an open kit.
 */
import { act, screen } from '@testing-library/react-native'
import { createProduct, getInventoryItem } from '@/api/inventory'
import { getKitComponentForKit, updateKitTopupAndConsume } from '@/api/kits'
import type { Application, InventoryRecord, KitComponent } from '@/constants'
import { navigationRef } from '@/navigation/navigate'
import { alert } from '@/platform/alert'
import { useBarcodeScanner } from '@/scanning/barcodeInput'
import { renderScreen } from '@/testing/renderScreen'
import { Mode } from '../kitRules'
import { KitsProcessScreen } from './KitsProcessScreen'

jest.mock('@/api/inventory')
jest.mock('@/api/kits')
jest.mock('@/platform/alert', () => ({ alert: jest.fn() }))
jest.mock('@/scanning/barcodeInput', () => ({ useBarcodeScanner: jest.fn() }))
const lookUpKit = jest.mocked(getKitComponentForKit)

const GLOVES = '09521234001010'
/**
 * One component that needs 5 and holds the given number: kitWith(1) is shown as "1/5", so a
 * different number reveals a fresh load.
 */
const kitWith = (quantityHas: number) => [
  { kitId: 'bag', componentlist: [{ tag: GLOVES, quantityHas, quantityNeeds: 5 } as KitComponent] },
]
/**
 * Looks up the last call at each scan, because a later render may have registered a newer handler.
 */
const scan = (code: string) => act(async () => void (await jest.mocked(useBarcodeScanner).mock.lastCall?.[0](code)))
const alerts = () => jest.mocked(alert).mock.calls.map(([, message]) => message)

async function openKit(selectedModeParam?: Mode, application?: object) {
  const view = renderScreen(<KitsProcessScreen {...({} as any)} />, {
    name: 'KitsProcessScreen',
    params: { selectedModeParam },
    state: { application: { data: application as Application } },
  })
  await scan('BAG')
  return view
}

beforeEach(() => {
  jest.clearAllMocks()
  jest.mocked(getInventoryItem).mockResolvedValue({ _id: 'item' } as InventoryRecord)
  lookUpKit.mockResolvedValue(kitWith(2))
})
// Tests that switch to fake timers must not leave them to the next one, whose waiting would then
// depend on a clock that nobody moves.
afterEach(() => jest.useRealTimers())

test('an instance that is still missing after it was made is not made again', async () => {
  // The lookup gives this same reply after createProduct too, so a repeated attempt would show as
  // a second call below.
  lookUpKit.mockResolvedValue({ isKit: true })
  jest.mocked(createProduct).mockResolvedValue(1)
  await openKit()
  expect(jest.mocked(createProduct).mock.calls).toEqual([
    [{ inventoryId: 'item', serialNumber: '', kitForController: true, quantity: 1 }],
  ])
  expect(alerts()).toEqual(['Scanned item is not a Kit'])
  act(() => jest.mocked(alert).mock.lastCall?.[2]?.[0]?.onPress?.())
  expect(screen.getByText('Scan Kit')).toBeOnTheScreen()
})

test('a kit whose label is read twice does not become its own top-up location', async () => {
  const { getRoute } = await openKit(undefined, { askTopUpLocation: true })
  await scan('BAG')
  expect(alerts()).toEqual(['Please enter or scan a valid location'])
  await scan('A-01')
  expect(getRoute()).toMatchObject({ name: 'LocationRead', params: { locationName: 'A-01' } })
})

test('a change that is answered without the list loads the kit again', async () => {
  await openKit(Mode.CONSUME)
  // The reply has no data, so the count of 1 can only come from loading the kit again.
  jest.mocked(updateKitTopupAndConsume).mockResolvedValue({} as never)
  lookUpKit.mockResolvedValue(kitWith(1))
  await scan(GLOVES)
  expect(screen.getByText('1/5')).toBeOnTheScreen()
  expect(alerts()).toEqual([])
})

test('a lost reply is told, and then that the kit cannot be loaded either', async () => {
  await openKit(Mode.CONSUME)
  // A TypeError is a request without an answer: the change is in doubt, which leads to a reload,
  // and that fails with a message of its own.
  jest.mocked(updateKitTopupAndConsume).mockRejectedValue(new TypeError('No connection'))
  lookUpKit.mockRejectedValue(new TypeError('No connection'))
  await scan(GLOVES)
  expect(alerts()).toEqual([expect.stringContaining('may have been booked'), 'No connection'])
})

test('an answer given over the location screen of another scan gets its own turn', async () => {
  const { getRoute } = await openKit(Mode.TOP_UP, { supportedBarcodes: { gs1: true } })
  jest.useFakeTimers()
  const wait = () => act(async () => void jest.advanceTimersByTime(300))
  // The first code raises the expiry question, which leaves the queue free for the second, whose
  // location screen then opens in front. The answer to the first is given over that screen and has
  // to wait until it is closed.
  await scan(`01${GLOVES}17200131`)
  await scan(GLOVES)
  await wait()
  await act(async () => jest.mocked(alert).mock.lastCall?.[2]?.[0]?.onPress?.())
  await wait()
  await act(async () => navigationRef.goBack())
  await wait()
  expect(getRoute()?.name).toBe('Location')
})

test.each([
  [false, 'Location'],
  [true, 'Home'],
])('the question for the top-up location, when the user has left meanwhile: %s', async (hasLeft, route) => {
  const { getRoute } = await openKit(Mode.TOP_UP)
  jest.useFakeTimers()
  await scan(GLOVES)
  // Leaves before the 300 ms are over, so the timer finds the screen out of focus and opens
  // nothing.
  if (hasLeft) act(() => navigationRef.goBack())
  await act(async () => void jest.advanceTimersByTime(300))
  expect(getRoute()?.name).toBe(route)
})
