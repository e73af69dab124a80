/*
 * Checks where the stock ends up when a booking fails at one of its steps. With the API calls
 * mocked, book sends a top-up of three gloves unless a case overrides it, and reply turns an
 * outcome into a resolved or rejected promise. A refused change gives the stock back, a change
 * without a clear answer leaves it out, and a booking that took none returns none.
 */
import { GenericError, PageError, UserError } from '@/api/errors'
import { createProduct, removeProduct } from '@/api/inventory'
import { updateKitTopupAndConsume } from '@/api/kits'
import type { KitComponent } from '@/constants'
import { Mode } from '../kitRules'
import { type Booking, bookComponent, KitInDoubtError } from './bookComponent'

jest.mock('@/api/inventory')
jest.mock('@/api/kits')
const remove = jest.mocked(removeProduct)
const putBack = jest.mocked(createProduct)
const change = jest.mocked(updateKitTopupAndConsume)

const component = { inventoryId: 'gloves', name: 'Gloves' } as KitComponent
/**
 * Expected for both the removal and the return, so the same quantity and batch go back to the same
 * location.
 */
const stock = { inventoryId: 'gloves', locationId: 'a1', quantity: 3, batchNumber: 'B7' }
const book = (other?: Partial<Booking>) =>
  bookComponent({
    kitId: 'bag',
    component,
    mode: Mode.TOP_UP,
    quantity: 3,
    fields: { batchNumber: 'B7' },
    location: { id: 'a1', name: 'A1' },
    ...other,
  })
/**
 * A plain text resolves and does not reject, yet the booking has to take it as a refusal.
 */
const reply = (outcome: unknown) =>
  outcome instanceof Error ? Promise.reject(outcome) : Promise.resolve(outcome as any)

beforeEach(() => {
  remove.mockReset().mockResolvedValue(9)
  putBack.mockReset().mockResolvedValue(12)
  change.mockReset()
})

test.each([
  ['Only 2 available', 'Only 2 available'],
  [new TypeError('No connection'), '3 × Gloves may have been taken out of A1'],
])('a removal that ends in "%s" leaves the kit alone', async (outcome, told) => {
  // The promise is made inside the call, so a rejected one does not exist before there is code to
  // handle it.
  remove.mockImplementation(() => reply(outcome))
  await expect(book()).rejects.toThrow(told)
  expect(change).not.toHaveBeenCalled()
  expect(putBack).not.toHaveBeenCalled()
})

test.each([
  ['Sealed'],
  [{ success: false, message: 'Sealed' }],
  [new UserError('Sealed')],
  [new GenericError(500, 'Sealed')],
])('a change refused by %p gives the stock back', async (outcome) => {
  change.mockImplementation(() => reply(outcome))
  // The anchors make sure that the refusal is told alone, without a remark about stock that could
  // not go back.
  await expect(book()).rejects.toThrow(/^Sealed$/)
  expect(remove.mock.calls).toEqual([[stock]])
  expect(putBack.mock.calls).toEqual([[stock]])
})

test('the user learns when the stock could not go back', async () => {
  change.mockRejectedValue(new UserError('Sealed'))
  // The return is refused with a text in place of a number, so both messages have to reach the
  // user.
  putBack.mockResolvedValue('Location is full')
  await expect(book()).rejects.toThrow(/Sealed\s+3 × Gloves was taken out of A1 and could not be booked back/)
})

// A page in place of the service's reply, even with status 200, does not tell whether the kit was
// changed, and neither does a 504. The GenericError with 500 above counts as a refusal.
test.each([
  [new TypeError('No connection')],
  [new PageError(200, 'A login page')],
  [new PageError(500, 'A page of a proxy')],
  [new GenericError(504, 'Time-out')],
])('after %p nothing goes back', async (error) => {
  change.mockRejectedValue(error)
  await expect(book()).rejects.toBeInstanceOf(KitInDoubtError)
  expect(putBack).not.toHaveBeenCalled()
})

// Either override makes takesStock false, so neither inventory call may happen although the change
// is refused.
test.each([{ mode: Mode.CONSUME }, { component: { ...component, isKitComponent: true } }])(
  'what took no stock gives none back',
  async (other) => {
    change.mockRejectedValue(new UserError('Sealed'))
    await expect(book(other)).rejects.toThrow('Sealed')
    expect(remove).not.toHaveBeenCalled()
    expect(putBack).not.toHaveBeenCalled()
  },
)
