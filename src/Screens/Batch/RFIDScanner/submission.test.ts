/*
 * Checks how takeOutAll turns each kind of reply from removeProduct into the outcome of a unit:
 * undefined when it was booked, otherwise the reason as text.
 */
import { getProductLocationList, removeProduct } from '@/api/inventory'
import type { Outcomes, Unit } from './rfidList'
import { takeOutAll } from './submission'

jest.mock('@/api/inventory', () => ({ getProductLocationList: jest.fn(), removeProduct: jest.fn() }))

test.each([
  ['the quantity left', 3, undefined],
  ['a text', 'Only 0 available', 'Only 0 available'],
  ['a refusal with its reason', { success: false, message: 'Blocked' }, 'Blocked'],
  ['a refusal without one', { success: false }, 'Something went wrong'],
])('a unit answered with %s is booked, or tells why not', async (_case, reply, reason) => {
  // Finding no places is not a refusal, so the outcome depends on the reply to removeProduct
  // alone.
  jest.mocked(getProductLocationList).mockResolvedValue([] as never)
  jest.mocked(removeProduct).mockResolvedValue(reply as never)
  const unit: Unit = { tag: 'BOX-1', inventoryId: 'i1', variant: { epc: 'E1' } }
  const outcomes: Outcomes[] = []
  await takeOutAll([unit], { isStillWanted: () => true }, (some) => outcomes.push(some))
  // A single unit fits into one round of requests, hence exactly one call with outcomes.
  expect(outcomes).toEqual([new Map([[unit.variant, reason]])])
})
