/*
 * Checks that stock checks and POS events derive a user's join status by the same rules, and that
 * an unknown status has no tint.
 */
import { JoinStockCheckStatus } from './enums'
import { getJoinPosStatus, getJoinStockCheckStatus, getStockCheckResultItemTintingColor } from './statusHelpers'

const entry = (_id: string, isComplete = false) => ({ user: { _id }, isComplete })

test.each([
  ['who never joined', 'PENDING', [], JoinStockCheckStatus.NOT_JOINED],
  ['who never joined one that is over', 'COMPLETE', [], JoinStockCheckStatus.COMPLETED],
  ['who joined', 'IN_PROGRESS', [entry('me')], JoinStockCheckStatus.JOINED],
  ['who is done', 'IN_PROGRESS', [entry('you'), entry('me', true)], JoinStockCheckStatus.COMPLETED],
  ['whose first entry is open', 'IN_PROGRESS', [entry('me'), entry('me', true)], JoinStockCheckStatus.JOINED],
] as const)('a user %s', (_case, status, users, expected) => {
  // The table is readonly through `as const`, so the spread supplies the mutable array that the
  // parameter types ask for.
  const job = { _id: '1', name: '', updatedAt: '', status, users: [...users] }
  expect(getJoinStockCheckStatus(job, 'me')).toBe(expected)
  // Holds although the expected value comes from the other enum, because both use the same
  // numbers.
  expect(getJoinPosStatus(job, 'me')).toBe(expected)
})

test('a status outside the three has no tint', () => {
  expect(getStockCheckResultItemTintingColor(7 as JoinStockCheckStatus)).toBeUndefined()
})
