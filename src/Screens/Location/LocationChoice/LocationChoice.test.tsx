/*
 * Runs the item picker and the goods-out picker as rendered screens, with the inventory and item
 * calls mocked. Each test sets what places hold, opens a picker through open, and then checks the
 * calls made, the texts shown or the route stack. The cases cover the unasked choice of a single
 * sufficient place, failed loads and refusals, and users who leave or come back midway. beforeEach
 * gives answers under which a removal succeeds, so a test overrides just the answer it is about,
 * mostly for one call.
 */
import { act, fireEvent, screen } from '@testing-library/react-native'
import { GenericError } from '@/api/errors'
import { getLocationByName, getLocationList, getProductLocationList, removeProduct } from '@/api/inventory'
import { getInventoryVariants } from '@/api/items'
import { navigateTo, navigationRef } from '@/navigation/navigate'
import { CheckoutLocationPicker } from '@/Screens/Location/CheckoutLocationPicker/CheckoutLocationPicker'
import { ItemLocationPicker } from '@/Screens/Location/ItemLocationPicker/ItemLocationPicker'
import { renderScreen } from '@/testing/renderScreen'
import { pass } from '@/testing/steps'

jest.mock('@/api/inventory')
jest.mock('@/api/items')
const getPlaces = getProductLocationList as jest.Mock
const remove = jest.mocked(removeProduct)

/**
 * Route names of the root stack, bottom first, so the last one is the screen in front.
 */
const stack = () => navigationRef.getRootState()?.routes.map(({ name }) => name)
/**
 * The numbers belong together: 9 at the start less the 5 in item below leaves 4 at the end.
 */
const confirmScreenProps = { _id: 'I', quantityStart: 9, quantityEnd: 4 }
const item = { inventoryId: 'I', quantity: 5, batchNumber: 'B7' }

/**
 * Turns counts such as { A: 4 } into the service's rows, [{ location: 'A', count: 4 }]. Entries in
 * params override the defaults for title and confirmScreenProps.
 */
async function open(Picker: (props: never) => unknown, counts: Record<string, number>, params: object) {
  getPlaces.mockResolvedValue(Object.entries(counts).map(([location, count]) => ({ location, count })))
  // The cast lets both pickers be rendered without props; what they need comes in as route params.
  const Screen = Picker as () => null
  const view = renderScreen(<Screen />, { params: { title: 'Goods out', confirmScreenProps, ...params } })
  // Lets the load settle, and with it a submit that a single sufficient place sets off.
  await pass()
  return view
}

async function press(role: string, name: string | RegExp) {
  fireEvent.press(screen.getByRole(role, { name }))
  await pass()
}

beforeEach(() => {
  // The reset also drops implementations and unused one-time answers, so the defaults have to be
  // set after it.
  jest.resetAllMocks()
  jest.useFakeTimers()
  jest.mocked(getLocationByName).mockImplementation(async (name) => ({ _id: `id-${name}`, name }))
  jest.mocked(getLocationList).mockResolvedValue([{ _id: 'id-B', name: 'B' }])
  const variant = { _id: 'v-B', locationName: 'B', quantity: 5, variantStatus: 'ACTIVE' as const }
  jest.mocked(getInventoryVariants).mockResolvedValue({ data: [variant], metadata: { total: 1 } })
  // takeOut treats only a truthy reply as a refusal, so 0 is a success with nothing left.
  remove.mockResolvedValue(0)
})
afterEach(() => jest.useRealTimers())

// Five in A alone is enough, four is not. With A at 4 and B at 5 nothing is chosen either: the
// number of places counts, not the number of sufficient ones.
test.each([
  [{ A: 5 }, [['A', 'id-A']]],
  [{ A: 4 }, []],
  [{ A: 4, B: 5 }, []],
])('five are wanted of %j: chosen unasked is %j', async (counts, choices) => {
  const onConfirm = jest.fn()
  await open(ItemLocationPicker, counts, { item, onConfirm })
  expect(onConfirm.mock.calls).toEqual(choices)
  expect(remove).not.toHaveBeenCalled()
})

test('who was elsewhere when the answer came can still choose', async () => {
  let answer = () => {}
  // Holds back the first lookup until answer is called. Later lookups fall through to the default,
  // which gives id-A for A.
  jest
    .mocked(getLocationByName)
    .mockReturnValueOnce(new Promise((done) => (answer = () => done({ _id: '', name: '' }))))
  const onConfirm = jest.fn()
  await open(ItemLocationPicker, { A: 5 }, { item, onConfirm })
  act(() => navigateTo('LabelSettings'))
  answer()
  await pass()
  // The unasked choice had already checked row 0, so "next" is there without picking a radio. It
  // works because onSubmit gave false, which releases isTaken.
  act(() => navigationRef.goBack())
  expect(onConfirm).not.toHaveBeenCalled()
  await press('button', 'next')
  expect(onConfirm.mock.calls).toEqual([['A', 'id-A']])
})

test('a failed load is not "no locations", and can be tried again', async () => {
  // The one-time rejection is used up before the empty list that open sets, so the first load
  // fails and "Retry" gets no rows.
  getPlaces.mockRejectedValueOnce(new GenericError(500, 'Down'))
  await open(ItemLocationPicker, {}, { item })
  expect(screen.getByText('GenericError: Down')).toBeTruthy()
  expect(screen.queryByText('No locations to pick from.')).toBeNull()
  await press('button', 'Retry')
  expect(screen.getByText('No locations to pick from.')).toBeTruthy()
})

test('the item picker takes the variant out; a refusal is shown and is no success', async () => {
  // A reply in words is a refusal; the next call falls back to 0 and succeeds.
  remove.mockResolvedValueOnce('Only 3 available')
  const { getRoute } = await open(ItemLocationPicker, { A: 4, B: 5 }, { item })
  await press('radio', /A/)
  // A holds 4 of the 5 wanted, so its radio is disabled, nothing gets checked and no "next"
  // appears.
  expect(screen.queryByRole('button', { name: 'next' })).toBeNull()
  await press('radio', /B/)
  await press('button', 'next')
  expect(screen.getByText('Error: Only 3 available')).toBeTruthy()
  // The row stays checked after a refusal, so no new choice is needed.
  await press('button', 'next')
  expect(remove).toHaveBeenLastCalledWith({ ...item, locationId: 'id-B', variantId: 'v-B' })
  expect(getRoute()).toMatchObject({ name: 'Confirmation', params: { confirmScreenProps: { quantityEnd: 4 } } })
  act(() => navigateTo('LabelSettings'))
  // Nothing that runs later may take the user off the screen opened in the meantime.
  await pass(1000)
  expect(stack()).toEqual(['Home', 'Confirmation', 'LabelSettings'])
})

test('the goods-out picker books once, also for who comes straight back from the result', async () => {
  await open(CheckoutLocationPicker, { B: 5 }, { productData: { note: 'torn' } })
  // The picker stays in the stack below the result here, which is what makes going back to it
  // possible.
  expect(stack()).toEqual(['Home', 'Screen', 'Confirmation'])
  act(() => navigationRef.goBack())
  await press('button', 'next')
  await pass(1000)
  expect(remove.mock.calls).toEqual([[{ inventoryId: 'I', quantity: 5, locationId: 'id-B', note: 'torn' }]])
  expect(stack()).toEqual(['Home', 'Screen'])
})

test('nothing is taken out at a place that the service does not know', async () => {
  // The mocked location list knows only B. C has enough and is tried unasked, but ends in an error
  // before anything is booked.
  await open(CheckoutLocationPicker, { C: 5 }, {})
  expect(screen.getByText('Error: Invalid location')).toBeTruthy()
  expect(remove).not.toHaveBeenCalled()
})
