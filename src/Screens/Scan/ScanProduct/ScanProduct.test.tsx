/*
 * Tests the scan hub inside a navigator, with a simulated tag reader and a mocked inventory API.
 * open renders the hub for one process with tenant settings and a connected reader; the tests then
 * scan codes, read tags or press buttons, and look at the route, its params and the last alert.
 * The reader and the mocks are shared by the whole module, so beforeEach sets them up again.
 */
import { act, fireEvent, screen } from '@testing-library/react-native'
import { GenericError } from '@/api/errors'
import { getGuidedPutAwayLocation, getLocationList } from '@/api/inventory'
import { MultipleBarcodeHandler } from '@/dialogs'
import { navigateTo } from '@/navigation/navigate'
import { alert } from '@/platform/alert'
import { browserReader } from '@/platform/rfid/browserReader'
import { PellumoRFID } from '@/scanning/rfidScanner'
import { renderScreen } from '@/testing/renderScreen'
import { scan } from '@/testing/steps'
import type { ScanHubParams } from './ScanProduct'
import { ScanProduct } from './ScanProduct'

// Loads the web version of the reader module, so that the bench taken from browserReader can steer
// what the screen reads.
jest.mock('@/platform/rfid', () => jest.requireActual('@/platform/rfid/index.web'))
jest.mock('@/platform/alert')
jest.mock('@/api/inventory', () => ({ getGuidedPutAwayLocation: jest.fn(), getLocationList: jest.fn() }))
const listLocations = jest.mocked(getLocationList)
const suggest = jest.mocked(getGuidedPutAwayLocation)

const { bench, module: reader } = browserReader
const READER = 'Pellumo R1'
/**
 * Two processes share the name goods-in, so the name alone does not tell them apart; only p1
 * captures a location and has guided put-away.
 */
const processes = [
  { _id: 'p0', name: 'goods-in', label: 'Other goods in' },
  { _id: 'p1', name: 'goods-in', label: 'Goods in', captureLocation: true, guidedPutAway: true },
  { _id: 'p2', name: 'search', label: 'Search' },
  { _id: 'p3', name: 'locationing', label: 'Place', captureLocation: true },
]
/**
 * BOX-1 passes as an item and CAR-1 does not; B7 passes as a location and X1 does not.
 */
const patterns = { enabled: true, itemPattern: '^(0|BOX)', locationPattern: '^[A-C]' }

async function open(params: Partial<ScanHubParams>, application: object = {}) {
  const data = { name: 'Pellumo', tenantId: 'pellumo', processes, scanSettings: patterns, ...application }
  const view = renderScreen(<ScanProduct {...({} as any)} />, {
    name: 'ScanProduct',
    params,
    state: { application: { data }, rfid: { connectedDevice: READER } },
  })
  // Lets the work that starts on opening, such as the request for locations, settle before the
  // test goes on.
  await act(async () => {})
  return view
}
const goBack = () => act(async () => void fireEvent.press(screen.getByRole('button', { name: 'back' })))
const lastAlert = () => jest.mocked(alert).mock.lastCall ?? []
/**
 * The third argument of an alert is its list of buttons. Nothing happens when there is no alert or
 * no such button.
 */
const pressOnAlert = (button = 0) => act(async () => lastAlert()[2]?.[button]?.onPress?.())

const goodsIn = { title: 'Goods in', name: 'goods-in', processId: 'p1', captureLocation: true }
const search = { title: 'Search', name: 'search', processId: 'p2' }
/**
 * The processes above have neither this name nor this id, so the params have to say that it takes
 * locations in a batch.
 */
const moveFrom = { title: 'Move', name: 'move-a-to-b', isLocation: true, isBatch: true, processId: 'p9' }

beforeEach(async () => {
  // This forgets recorded calls but keeps implementations, which is why the location list gets its
  // default answer again below.
  jest.clearAllMocks()
  jest.spyOn(console, 'log').mockImplementation(() => {})
  listLocations.mockResolvedValue([{ _id: 'a', name: 'A1' }])
  await reader.connect(READER, 'epc')
})

// In the first code 01 leads the 14-digit item number and 10 the batch. In the second the last
// three characters, 101, are the version that is dropped.
test.each([
  ['decoded', { supportedBarcodes: { gs1: true } }, '010952123454321310LOT', '09521234543213', { batchNumber: 'LOT' }],
  ['without its version', { isQvra: true }, '0195212345432131101', '0195212345432131', {}],
  ['as it is', {}, 'BOX-1', 'BOX-1', {}],
])('an item goes to the product step %s', async (_case, application, code, barcode, gs1Fields) => {
  const { getRoute } = await open(goodsIn, application)
  await scan(code)
  expect(getRoute()).toMatchObject({
    name: 'ProductInfo',
    params: { ...goodsIn, barcode, gs1Fields, returnScreen: 'ScanProduct', isTIDScan: false },
  })
})

test('a scan does not take the place of a code whose value is being chosen', async () => {
  const { getRoute } = await open(goodsIn)
  const showSelection = jest.fn()
  MultipleBarcodeHandler.setRef({ showSelection })
  // The comma makes two values of this code. The mocked dialog does not answer by itself, so the
  // choice is still open when BOX-3 arrives.
  await scan('BOX-1,BOX-2')
  await scan('BOX-3')
  await act(async () => showSelection.mock.lastCall[0].onSelect('BOX-2'))
  expect(getRoute()).toMatchObject({ name: 'ProductInfo', params: { barcode: 'BOX-2' } })
})

test('"Repeat" brings no id: of two processes of one name, the title tells which', async () => {
  // Both processes capture a location, and this one comes first in the list. The title "Goods in"
  // equals the label of p1, so the title has to decide, not the position.
  const plain = { _id: 'p0', name: 'goods-in', label: 'By the trolley', captureLocation: true }
  const { getRoute } = await open({ ...goodsIn, processId: undefined }, { processes: [plain, processes[1]] })
  await scan('BOX-1')
  expect(getRoute()).toMatchObject({ name: 'ProductInfo', params: { barcode: 'BOX-1' } })
})

test.each(['scan-manual', 'scan-camera', 'a scan'])('process and product data go on with %s', async (way) => {
  const productData = { condition: 'Used' }
  const { getRoute } = await open({ ...goodsIn, productData })
  if (way === 'a scan') await scan('BOX-1')
  else await act(async () => void fireEvent.press(screen.getByTestId(way)))
  // Checked first because the hub's own params already hold the same process and product data;
  // without this line the next one would pass even if nothing had opened.
  expect(getRoute()?.name).not.toBe('ScanProduct')
  expect(getRoute()?.params).toMatchObject({ processId: 'p1', productData })
})

test('a reader that fails to start says why', async () => {
  await open(search)
  // Only one start fails; later calls reach the real method again.
  jest.spyOn(PellumoRFID, 'startReading').mockRejectedValueOnce(new Error('Battery low'))
  await act(async () => void fireEvent.press(screen.getByTestId('scan-rfid')))
  expect(lastAlert()).toContain('Battery low')
})

test('a code that the pattern refuses is told', async () => {
  const { getRoute } = await open(goodsIn)
  await scan('CAR-1')
  expect(screen.getByText('Invalid Item Code')).toBeOnTheScreen()
  expect(getRoute()?.name).toBe('ScanProduct')
})

test('a search takes any code, and is left without a question', async () => {
  const { getRoute } = await open(search)
  // CAR-1 fails the item pattern, yet a search passes it on.
  await scan('CAR-1')
  expect(getRoute()).toMatchObject({ name: 'ProductInfo', params: { barcode: 'CAR-1', processId: 'p2' } })
  act(() => navigateTo('ScanProduct'))
  // Home is reached without pressing Exit, unlike in a process such as goods in.
  await goBack()
  expect(getRoute()?.name).toBe('Home')
})

test('a search takes the one tag in reach; of several it asks for another try, and reads them again', async () => {
  // With this setting the barcode passed on is the tag's tid, T1, and not its data, E1.
  const { getRoute } = await open(search, { rfidIdentification: 'tid' })
  const tags = [
    { data: 'E1', tid: 'T1' },
    { data: 'E2', tid: 'T2' },
  ]
  // One press starts the reader and one batch of tags stops it, whether the batch is accepted or
  // has to be read again.
  const read = async (reads: typeof tags) => {
    await act(async () => void fireEvent.press(screen.getByTestId('scan-rfid')))
    expect(bench.reader().reading).toBe(true)
    await act(async () => bench.readTags(reads))
    expect(bench.reader().reading).toBe(false)
  }
  await read(tags)
  expect(lastAlert()[0]).toBe('Multiple tags')
  expect(getRoute()?.name).toBe('ScanProduct')
  await pressOnAlert()
  await read(tags.slice(0, 1))
  expect(getRoute()).toMatchObject({
    name: 'ProductInfo',
    params: { barcode: 'T1', isTIDScan: true, rfidKey: 'tid', gs1Fields: {}, processId: 'p2' },
  })
  act(() => navigateTo('ScanProduct'))
  // The same tag as on the first visit has to count again, so the hub must not go on treating it
  // as already read.
  await read(tags.slice(0, 1))
  expect(getRoute()?.name).toBe('ProductInfo')
})

test('a location goes to the list that asked, with the process it is for', async () => {
  const { getRoute } = await open({ title: 'Place', name: 'locationing', processId: 'p3', isBatch: true })
  expect(screen.getByRole('heading', { name: 'Scan Location' })).toBeOnTheScreen()
  await scan('X1')
  expect(screen.getByText('Invalid Location Code')).toBeOnTheScreen()
  // B7 is not in the mocked list, which holds only A1. It still goes on, with an empty id, so this
  // process does not require a known place.
  await scan('B7')
  expect(getRoute()).toMatchObject({
    name: 'BatchScan',
    params: { locationName: 'B7', locationId: '', processId: 'p3' },
  })
})

test('goods leave only a place that exists; one that could not be looked up is not called unknown', async () => {
  // Two failures are queued because the list is requested once on opening and again for the first
  // scan.
  listLocations
    .mockRejectedValueOnce(new GenericError(503, 'Down'))
    .mockRejectedValueOnce(new GenericError(503, 'Down'))
  const { getRoute } = await open(moveFrom)
  await scan('A1')
  expect(lastAlert().slice(0, 2)).toEqual(['Attention', 'Down'])
  await pressOnAlert()
  // The message about an unknown place comes after a delay, so the clock is moved on by 300 ms
  // instead of waiting.
  jest.useFakeTimers()
  await scan('A2')
  act(() => jest.advanceTimersByTime(300))
  jest.useRealTimers()
  expect(lastAlert()[1]).toBe('Location does not exist. Choose another location.')
  expect(getRoute()?.name).toBe('ScanProduct')
  // The list has answered by now and holds A1, so the same code that failed before goes through.
  await scan('A1')
  expect(getRoute()).toMatchObject({ name: 'BatchScan', params: { locationName: 'A1', processId: 'p9' } })
})

test('the place of an earlier scan does not overtake that of a later one', async () => {
  // Requests stay open until the test answers them. Index 0 belongs to the opening of the screen,
  // 1 to the scan of A1 and 2 to that of A2.
  const answers: ((locations: { _id: string; name: string }[]) => void)[] = []
  listLocations.mockImplementation(() => new Promise((answer) => answers.push(answer)))
  const { getRoute } = await open(moveFrom)
  await scan('A1')
  await scan('A2')
  const known = ['A1', 'A2'].map((name) => ({ _id: name, name }))
  // This answer knows A1, so only the later scan of A2 can keep the hub from moving on with it.
  await act(async () => answers[1]!(known))
  expect(getRoute()?.name).toBe('ScanProduct')
  await act(async () => answers[2]!(known))
  expect(getRoute()).toMatchObject({ name: 'BatchScan', params: { locationName: 'A2' } })
})

// A reply may be an object, a bare text or nothing. In an object, success tells whether name holds
// a place or message holds the reason for having none.
test.each([
  ['where the item should go', { success: true, name: 'C3' }, 'C3'],
  ['why there is no such place', { success: false, message: 'Store full' }, 'Store full'],
  ['a text in place of an answer', 'Ask the lead', 'Ask the lead'],
  ['no card for an empty answer', null, undefined],
])('a guided put-away shows %s', async (_case, reply, text) => {
  suggest.mockResolvedValue(reply)
  await open({ ...goodsIn, isLocation: true, barcode: 'BOX-1', quantity: 4 })
  // The item and the amount come from the route params, and the request goes out on opening,
  // without a scan.
  expect(suggest).toHaveBeenCalledWith('BOX-1', 4)
  if (text) expect(screen.getByText(text)).toBeOnTheScreen()
  else expect(screen.queryByText('Preferred Location for Item:')).toBeNull()
  // Even a reply without a place appears on the screen itself and interrupts nobody.
  expect(alert).not.toHaveBeenCalled()
})

test('leaving a process asks first', async () => {
  const { getRoute } = await open(goodsIn)
  await goBack()
  expect(getRoute()?.name).toBe('ScanProduct')
  await act(async () => {
    fireEvent.press(screen.getByText('Exit'))
    // The exit finishes only after a timer has run, so one timeout is awaited before the route is
    // read.
    await new Promise((done) => setTimeout(done))
  })
  expect(getRoute()?.name).toBe('Home')
})

test('a chosen location can be cleared; the process then asks for one', async () => {
  await open({ name: 'locationing', processId: 'p3', location: { id: 'a', name: 'A1' } })
  expect(screen.getByRole('heading', { name: 'Scan Product' })).toBeOnTheScreen()
  // With A1 chosen the hub asks for a product; clearing it brings the process back to asking for a
  // location.
  fireEvent.press(screen.getByTestId('scan-product-location-clear'))
  expect(screen.getByRole('heading', { name: 'Location' })).toBeOnTheScreen()
})
