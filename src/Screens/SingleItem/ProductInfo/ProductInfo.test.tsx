/*
 * Renders the step inside a real navigator and store, with the whole inventory API mocked, and
 * checks three things: what was sent, what is shown and which route is in front. `open` seeds
 * store and route and lets the first look-up settle, then `press` and `field` act on the screen.
 * The look-up runs as soon as the step mounts, so a test that wants another answer must arrange it
 * before `open`.
 */
import { act, fireEvent, screen } from '@testing-library/react-native'
import { GenericError, NotFoundError } from '@/api/errors'
import { createProduct, getInventoryItem, getLocationByName, getProductLocationList } from '@/api/inventory'
import { navigateTo, navigationRef } from '@/navigation/navigate'
import { fetchApplicationConnectionFailure, fetchApplicationConnectionSuccess } from '@/store/application'
import { renderScreen } from '@/testing/renderScreen'
import { ProductInfo, type ProductInfoParams } from './ProductInfo'

jest.mock('@/api/inventory')
const lookUp = jest.mocked(getInventoryItem)
const create = jest.mocked(createProduct)
const findLocation = jest.mocked(getLocationByName)

/**
 * A stock of 10 and a pack of 6 explain the numbers below: one pack booked unasked gives 16.
 * `isKit` together with `enableKitTopUp` in the store makes `kitForController` true in the
 * request.
 */
const item = { _id: 'i1', tag: 'BOX-1', name: 'Gauze', quantity: 10, defaultQuantity: 6, isKit: true }
/**
 * Both processes share one name, so only the id tells them apart. `p1` guides the put-away, which
 * the location test needs, and `p0` switches quantities off.
 */
const processes = [
  { _id: 'p0', name: 'goods-in', label: 'Other goods in', enableQuantity: false },
  { _id: 'p1', name: 'goods-in', label: 'Goods In', guidedPutAway: true, useOffine: true },
]
/**
 * No location is given here, so a plain save falls back to the default one.
 */
const goodsIn = { title: 'Goods In', name: 'goods-in', processId: 'p1', barcode: 'BOX-1', gs1Fields: {} }

/**
 * Given params are laid over `goodsIn`; `connectivity` false starts the step offline, so that
 * goods in does not look the item up until the store says otherwise.
 */
async function open(params: Partial<ProductInfoParams> = {}, connectivity = true) {
  const data = { name: 'Pellumo', tenantId: 'pellumo', processes, supportedBarcodes: {}, enableKitTopUp: true }
  const view = renderScreen(<ProductInfo {...({} as any)} />, {
    name: 'ProductInfo',
    params: { ...goodsIn, ...params },
    state: { application: { data, connectivity } },
  })
  // Lets the mocked look-up resolve and the step render its answer before the test goes on.
  await act(async () => {})
  return view
}
/**
 * The async `act` also waits for the promises that the press sets off, so a save with mocked
 * answers is through when this resolves.
 */
const press = (name: string) => act(async () => void fireEvent.press(screen.getByRole('button', { name })))
const field = () => screen.getByTestId('product-info-quantity')
/**
 * From the bottom of the stack to its top.
 */
const routes = () => navigationRef.getRootState()?.routes.map(({ name }) => name)

beforeEach(() => {
  jest.useFakeTimers()
  // This drops implementations as well as calls, so the default answers have to be set after it.
  jest.resetAllMocks()
  lookUp.mockResolvedValue(item)
  // The id is made from the name asked for, so `id-default` in a request proves which location was
  // looked up.
  findLocation.mockImplementation(async (name) => ({ _id: `id-${name}`, name }))
  create.mockResolvedValue(16)
})
afterEach(() => jest.useRealTimers())

// Only a number counts as the end quantity, and zero is one: a check for truthiness would turn 0
// into 16. Any other accepted answer falls back to the sum of 10 in stock and 6 booked.
test.each([
  ['a number', 40, 40],
  ['zero', 0, 0],
  ['a record', { success: true }, 16],
  ['nothing', null, 16],
])('a booking answered with %s is confirmed with its end quantity', async (_case, reply, quantityEnd) => {
  create.mockResolvedValue(reply)
  const productData = { condition: 'Used' }
  const { getRoute } = await open({ productData, gs1Fields: { batchNumber: 'L1' } })
  await press('Save')
  // Comparing the whole list of calls also proves that there was exactly one.
  expect(create.mock.calls).toEqual([
    [
      {
        inventoryId: 'i1',
        locationId: 'id-default',
        quantity: 6,
        batchNumber: 'L1',
        condition: 'Used',
        kitForController: true,
      },
    ],
  ])
  expect(getRoute()).toMatchObject({
    name: 'Confirmation',
    params: { processId: 'p1', productData, confirmScreenProps: { _id: 'i1', quantityStart: 10, quantityEnd } },
  })
})

// The last column counts the bookings sent. A location that is not found stops the save before
// `createProduct`, hence 0; the others are refused by the booking itself. `A1` comes without an
// id, which forces the look-up by name.
test.each([
  ['a text', () => create.mockResolvedValue('Serial in stock'), 'Serial in stock', 1],
  ['an empty text', () => create.mockResolvedValue(''), 'Something went wrong', 1],
  ['no success', () => create.mockResolvedValue({ success: false, message: 'Locked' }), 'Locked', 1],
  ['not found', () => create.mockRejectedValue(new NotFoundError('No such item')), 'No such item', 1],
  ['an empty location', () => findLocation.mockResolvedValue(null), /Location does not exist/, 0],
])('a save that meets %s says so and stays', async (_case, arrange, text, bookings) => {
  arrange()
  const { getRoute } = await open({ locationName: 'A1' })
  await press('Save')
  expect(screen.getByText(text)).toBeTruthy()
  expect(getRoute()?.name).toBe('ProductInfo')
  expect(create).toHaveBeenCalledTimes(bookings)
})

// After a gateway error the goods may or may not have been booked. The second press therefore has
// to bring up a question, and the count of calls stays at 1.
test.each([502, 504])("a booking that ends in a gateway's %i is not sent again unasked", async (status) => {
  create.mockRejectedValue(new GenericError(status, 'Gateway'))
  await open()
  await press('Save')
  await press('Save')
  expect(screen.getByText(/saving again could book them twice/)).toBeTruthy()
  expect(create).toHaveBeenCalledTimes(1)
})

test('two presses book once, and "back" in the first second of the confirmation leads Home', async () => {
  await open()
  const save = screen.getByRole('button', { name: 'Save' })
  // Both presses share one `act`, so no render comes between them. A button disabled by state
  // would be too late here; the ref in `useSave` has to stop the second.
  await act(async () => {
    fireEvent.press(save)
    fireEvent.press(save)
  })
  expect(create).toHaveBeenCalledTimes(1)
  // Going back uncovers the booked step, which pops to the top as soon as it has focus. The next
  // screen then has to sit directly on Home, and the rest of the second must not disturb it.
  await act(async () => navigationRef.goBack())
  act(() => navigateTo('ScanProduct'))
  act(() => jest.advanceTimersByTime(1000))
  expect(routes()).toEqual(['Home', 'ScanProduct'])
})

// The numbers run: 6 plus one pack is 12, `-5` is refused and leaves 12, and losing the connection
// keeps it. In the end 4 minus a pack of 6 would be -2 and stops at 0.
test('the quantity counts in packs, takes no sign, and survives a change of the connection', async () => {
  const { store } = await open()
  await press('quantity plus')
  fireEvent.changeText(field(), '-5')
  await act(async () => void store.dispatch(fetchApplicationConnectionFailure()))
  expect(field()).toHaveDisplayValue('12')
  // The restored connection asks again and fails this time; the item found earlier stays, and the
  // quantity with it.
  lookUp.mockRejectedValue(new GenericError(500, 'Down'))
  await act(async () => void store.dispatch(fetchApplicationConnectionSuccess()))
  expect(field()).toHaveDisplayValue('12')
  fireEvent.changeText(field(), '4')
  await press('quantity minus')
  expect(field()).toHaveDisplayValue('0')
})

test.each([
  ['a serial number', { gs1Fields: { serialNumber: '7' } }],
  ['a process without quantities', { processId: 'p0' }],
])('%s fixes the quantity', async (_case, params) => {
  await open(params)
  expect(field()).toBeDisabled()
  expect(screen.queryByTestId('product-info-plus')).toBeNull()
})

// A server error must neither replace the step by the unknown-item screen nor offer Save, since
// online there is no item to book.
test('a look-up that failed is no unknown item', async () => {
  lookUp.mockRejectedValue(new GenericError(500, 'Down'))
  const { getRoute } = await open()
  expect(screen.getByText('Down')).toBeTruthy()
  expect(screen.queryByText('Save')).toBeNull()
  expect(getRoute()?.name).toBe('ProductInfo')
})

// The two look-ups disagree: the list of locations says not found, the item's own fails. The
// failure has to win, because it leaves open whether the item exists.
test('an item that lies nowhere is not called unknown while its own look-up fails', async () => {
  lookUp.mockRejectedValue(new GenericError(500, 'Down'))
  jest.mocked(getProductLocationList).mockRejectedValue(new NotFoundError(''))
  await open({ name: 'search' })
  expect(screen.getByText('Down')).toBeTruthy()
})

// Offline there is no item, so the pack is 1 and Save leads to the location. The item then arrives
// behind that screen, and its missing batch number is asked for only when the step has focus
// again.
test('an answer that comes while the location is scanned asks its question afterwards', async () => {
  lookUp.mockResolvedValue({ ...item, mandatoryFields: [{ name: 'batchNumber', mandatoryField: true }] })
  const { getRoute, store } = await open({ captureLocation: true }, false)
  await press('Save')
  await act(async () => void store.dispatch(fetchApplicationConnectionSuccess()))
  expect(getRoute()).toMatchObject({ name: 'Location', params: { processId: 'p1', quantity: 1 } })
  await act(async () => navigateTo('ProductInfo', { locationName: 'A1' }))
  expect(getRoute()?.name).toBe('MandatoryFields')
})

// Both look-ups reject with the same error here, so the title tells an unknown tag from a failed
// question. `rfidKey` names the field that the code is searched by.
test.each([
  ['unknown', new NotFoundError(''), 'No results', 'No item found in inventory with EPC: BOX-1'],
  ['not asked', new GenericError(500, 'Down'), 'Error', 'Down'],
])('a search for a tag that is %s says which', async (_case, error, title, text) => {
  lookUp.mockRejectedValue(error)
  jest.mocked(getProductLocationList).mockRejectedValue(error)
  await open({ name: 'search', isTIDScan: true, rfidKey: 'epc' })
  expect(getProductLocationList).toHaveBeenCalledWith({ epc: 'BOX-1' })
  expect(screen.getByText(title)).toBeTruthy()
  expect(screen.getByText(text)).toBeTruthy()
})
