/*
 * Checks the kit rules as pure functions, with the current time passed in where it matters.
 */
import type { KitComponent } from '@/constants'
import { getListedUnits, getRefusal, isExpired, Mode, toFieldLines } from './kitRules'
import { messages } from './messages'

// The need is 5 throughout: holding 4 leaves 1 open, and a missing count is taken as 0.
test.each([
  [Mode.TOP_UP, true, 5, messages.alreadyFulfilled],
  [Mode.TOP_UP, true, 4, undefined],
  [Mode.TOP_UP, true, undefined, undefined],
  [Mode.TOP_UP, false, 9, undefined],
  [Mode.CONSUME, true, 0, messages.nothingToConsume],
  [Mode.CONSUME, true, 5, undefined],
])('%s, capped %s, of a component that holds %s of 5', (mode, isCapped, quantityHas, refusal) => {
  expect(getRefusal({ quantityHas, quantityNeeds: 5 } as KitComponent, mode, isCapped)).toBe(refusal)
})

// At 23:30 the 16th is half an hour away and still not expired, so calendar days count, not hours.
// Unreadable or missing dates never count as expired.
test.each([
  ['260314', true],
  ['260315', true],
  ['260316', false],
  ['15/03/26', true],
  ['2026-03-16T00:00:00.000Z', false],
  ['soon', false],
  [undefined, false],
])('late on 15 March 2026, the expiry %s has come: %s', (expirationDate, expected) => {
  expect(isExpired({ expirationDate }, new Date(2026, 2, 15, 23, 30))).toBe(expected)
})

test('a unit is listed from its second field on, by the fields that have a label and a value', () => {
  const unit = { _id: '2', batchNumber: 'B', serialNumber: '' }
  // `{}` has no field and the next unit only its id, so the third alone is listed.
  expect(getListedUnits({ scannedItems: [{}, { _id: '1' }, unit] } as KitComponent)).toEqual([unit])
  const labels = new Map(Object.entries({ batchNumber: 'Batch', serialNumber: 'Serial' }))
  expect(toFieldLines(unit, labels)).toEqual(['Batch - B'])
})
