/*
 * Checks how readCardCheck sorts the service's answers into a card, undefined or an error.
 */
import { readCardCheck } from './cardCheck'

// Reaching the allowance counts as exceeded: 3 of 3 does, and so does 0 of 0.
test.each([
  [2, 3, false],
  [3, 3, true],
  [0, 0, true],
])('%d meals of %d: exceeded is %s', (consumed, allowance, isExceeded) => {
  const answer = { reason: 'Found', card: { team: 'Ward 2' }, allowance, confirmations: Array(consumed).fill({}) }
  expect(readCardCheck('C1', answer)).toEqual({ code: 'C1', holder: 'Ward 2', consumed, allowance, isExceeded })
})

// The refusal also carries success: false, yet must come back as undefined instead of throwing.
test('a refused card is told apart from an answer without a card', () => {
  const refusal = { reason: 'Invalid Card', success: false }
  expect(readCardCheck('C1', refusal)).toBeUndefined()
  expect(() => readCardCheck('C1', { reason: 'Event closed' })).toThrow('Event closed')
  expect(() => readCardCheck('C1', 'Try later')).toThrow('Try later')
  expect(() => readCardCheck('C1', null)).toThrow()
})
