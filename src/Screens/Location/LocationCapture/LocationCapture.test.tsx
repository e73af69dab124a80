/*
 * Tests the location step at two levels: getStockQuestion directly with a table of cases, and the
 * whole screen with scans and button presses. The API calls are mocked, while the lookup, the
 * creation of new locations and the check of codes run for real on top of them. The later tests
 * hold back an answer to check that the order of scans decides, not the order of answers.
 */
import { act, fireEvent, screen } from '@testing-library/react-native'
import { GenericError, NotFoundError } from '@/api/errors'
import { createLocation, getInventoryItem, getLocationByName } from '@/api/inventory'
import { getItemVariantsAtLocation } from '@/api/items'
import type { Variant } from '@/constants'
import { alert } from '@/platform/alert'
import { renderScreen } from '@/testing/renderScreen'
import { scan } from '@/testing/steps'
import type { LocationCaptureParams } from './LocationCapture'
import { LocationCapture } from './LocationCapture'
import { getStockQuestion } from './stockQuestion'

jest.mock('@/platform/alert')
jest.mock('@/api/inventory', () => ({
  createLocation: jest.fn(),
  getInventoryItem: jest.fn(),
  getLocationByName: jest.fn(),
}))
jest.mock('@/api/items', () => ({ getItemVariantsAtLocation: jest.fn() }))
const find = jest.mocked(getLocationByName)

/**
 * Makes one active variant per number, with ids by position: units(0, 2) gives v0 with 0 and v1
 * with 2.
 */
const units = (...quantities: number[]) =>
  quantities.map((quantity, index): Variant => ({ _id: `v${index}`, quantity, variantStatus: 'ACTIVE' }))
const orderItem = {
  tag: 'BOX-1',
  locations: [
    { _id: 'a', name: 'A1' },
    { _id: 'b', name: 'B1' },
  ],
}

// The question depends on two things: whether the order line names the place, and whether one
// variant alone covers the need. With units(2, 5) and a need of 5 the second variant is just
// enough, so a named place raises no question. With units(0, 2) the empty v0 is passed over and v1
// is offered. A need that is not given counts as endless, so even 9 is too few.
test.each([
  ['a named place with enough', 'B1', 5, units(2, 5), undefined],
  [
    'a named place with less',
    'B1',
    5,
    units(0, 2),
    { title3: /only 2 items/, locationName: 'B1', item: { _id: 'v1' } },
  ],
  ['a named place without any', 'B1', 5, [], { title2: /not present/, locationName: undefined }],
  [
    'another place with enough',
    'C1',
    5,
    units(5),
    { title: /alternative/, preferredLocationName: 'A1', item: undefined },
  ],
  ['another place with less', 'C1', 5, units(2), { title: /alternative/, title3: /only 2/, preferredLocationId: 'a' }],
  [
    'another place without any',
    'C1',
    5,
    units(0),
    { title: /alternative/, title2: /not present/, locationId: undefined },
  ],
  ['an unknown need', 'A1', undefined, units(9), { title3: /only 9/, item: { _id: 'v0' } }],
])('asks about %s', (_case, name, requiredQuantity, stock, expected) => {
  const question = getStockQuestion({ orderItem, requiredQuantity }, { _id: name, name }, stock)
  if (!expected) return expect(question).toBeUndefined()
  // Checks the listed fields alone. A field listed as undefined has to be absent from the
  // question, which differs from leaving it out of the table.
  for (const [field, value] of Object.entries(expected)) {
    const actual = question?.[field as keyof typeof question]
    if (value instanceof RegExp) expect(actual).toMatch(value)
    else if (value && typeof value === 'object') expect(actual).toMatchObject(value)
    else expect(actual).toBe(value)
  }
})

const onEnter = jest.fn()
/**
 * The pattern accepts codes that begin with A, B or C, so X1 serves as the refused code
 * throughout.
 */
function open(params: Partial<LocationCaptureParams> = {}, connectivity = true) {
  return renderScreen(<LocationCapture {...({} as any)} />, {
    name: 'LocationCapture',
    params: { processTitle: 'Goods in', onEnter, ...params },
    state: {
      application: { connectivity, data: { scanSettings: { enabled: true, locationPattern: '^[A-C]' } } as never },
    },
  })
}
const pressEnter = () => act(async () => void fireEvent.press(screen.getByText('Enter')))

beforeEach(() => {
  jest.clearAllMocks()
  // clearAllMocks forgets calls but keeps implementations, so the default lookup is set again
  // after a test that made it reject. Its ids are in lower case, which tells a location that was
  // looked up (a1) from one taken as scanned (A1).
  find.mockImplementation(async (name) => ({ _id: name.toLowerCase(), name }))
  jest.spyOn(console, 'log').mockImplementation(() => {})
})

test.each([
  ['looked up', {}, true, { _id: 'a1', name: 'A1' }],
  ['kept for later without a connection', {}, false, { name: 'A1' }],
  ['taken as it is', { shouldVerifyLocationOnServer: false }, true, { _id: 'A1', address: 'A1', name: 'A1' }],
])('a location is %s, and given back once the user confirms it', async (_case, params, isOnline, location) => {
  const { getRoute } = open(params, isOnline)
  await scan('X1')
  expect(screen.getByText('Invalid Location Code')).toBeOnTheScreen()
  // The digits after the prefix are hexadecimal character codes: 41 is A and 31 is 1, so this
  // reads as A1.
  await scan('XHEX4131')
  expect(onEnter).not.toHaveBeenCalled()
  await pressEnter()
  // The second argument is the variant, which stays undefined without an order line.
  expect(onEnter.mock.calls).toEqual([[location, undefined]])
  expect(getRoute()?.name).toBe('Home')
  expect(createLocation).not.toHaveBeenCalled()
})

test('with neither a found nor a created location the step stays, and says why', async () => {
  const { getRoute } = open()
  // A failure other than "not found" says nothing about whether the location exists, so it is
  // reported and no location is made.
  find.mockRejectedValueOnce(new GenericError(503, 'Down'))
  await scan('A1')
  expect(jest.mocked(alert).mock.lastCall?.slice(0, 2)).toEqual(['Attention', 'Down'])
  expect(createLocation).not.toHaveBeenCalled()
  // Here the location is known to be missing, so creating it is tried, and the user sees the error
  // of that attempt.
  find.mockRejectedValueOnce(new NotFoundError('Location not found'))
  jest.mocked(createLocation).mockRejectedValueOnce(new GenericError(500, 'Full'))
  await scan('A1')
  expect(jest.mocked(alert).mock.lastCall?.[1]).toBe('Full')
  expect(screen.queryByText('Enter')).toBeNull()
  expect(getRoute()?.name).toBe('LocationCapture')
})

test('the last of two scans counts, whichever is answered first', async () => {
  open()
  let answer = (_location: { _id: string; name: string }) => {}
  // Keeps the answer for A1 open, so that B1 is scanned and answered first.
  find.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)))
  await scan('A1')
  await scan('B1')
  await act(async () => answer({ _id: 'a1', name: 'A1' }))
  expect(screen.getByText('B1')).toBeOnTheScreen()
})

test('a refused scan counts too: the one before it is not taken in its place', async () => {
  // Without the confirmation a late A1 would go straight to onEnter, so the check below would
  // notice it.
  const { getRoute } = open({ skipEnterConfirmation: true })
  let answer = (_location: { _id: string; name: string }) => {}
  find.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)))
  await scan('A1')
  await scan('X1')
  await act(async () => answer({ _id: 'a1', name: 'A1' }))
  expect(screen.getByText('Invalid Location Code')).toBeOnTheScreen()
  expect(onEnter).not.toHaveBeenCalled()
  expect(getRoute()?.name).toBe('LocationCapture')
})

test('the item being picked, scanned once more, does not become a location', async () => {
  // If the tag were let through as a location, this answer would lead to createLocation.
  find.mockRejectedValue(new NotFoundError())
  open({ itemScannedInfo: { orderItem, requiredQuantity: 1 } })
  // BOX-1 begins with B and so fits the location pattern; what refuses it is the comparison with
  // the tag of the order line.
  await scan(orderItem.tag)
  expect(createLocation).not.toHaveBeenCalled()
  expect(screen.getByText('Invalid Location Code')).toBeOnTheScreen()
})

test('an order line goes on at once where enough lies, and with what is there when the user agrees', async () => {
  jest.mocked(getInventoryItem).mockResolvedValue({ _id: 'i1' } as never)
  const stock = jest.mocked(getItemVariantsAtLocation)
  // Verification is switched off, yet the expected id is the looked-up b1: an order line with
  // listed locations needs a real id to ask for the stock.
  const line = { itemScannedInfo: { orderItem, requiredQuantity: 5 }, shouldVerifyLocationOnServer: false }
  stock.mockResolvedValue({ data: units(5) })
  const first = open(line)
  await scan('B1')
  expect(stock).toHaveBeenCalledWith('i1', 'b1')
  expect(onEnter.mock.calls).toEqual([[{ _id: 'b1', name: 'B1' }, undefined]])
  first.unmount()

  stock.mockResolvedValue({ data: units(2) })
  open(line)
  await scan('B1')
  // Cancel drops both the question and the location, so the scan prompt is back and B1 can be
  // scanned again.
  await act(async () => void fireEvent.press(screen.getByText('Cancel')))
  expect(screen.getByText('Enter Manually')).toBeOnTheScreen()
  await scan('B1')
  await act(async () => void fireEvent.press(screen.getByText('Continue')))
  // The variant with 2 pieces goes along, so the caller knows which stock the user settled for.
  expect(onEnter).toHaveBeenLastCalledWith({ _id: 'b1', name: 'B1' }, units(2)[0])
})
