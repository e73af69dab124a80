/*
 * Pins down the fallbacks of the initials and the rule by which the sync dot shows.
 */
import { getInitials, getSyncSummary } from './drawerSummary'

// A last name alone plays no part: the email gives both letters.
test.each([
  ['both names', { firstName: ' Ana', lastName: 'Lopez' }, 'AL'],
  ['a first name only', { firstName: 'ana', email: 'x@y.example' }, 'AN'],
  ['a last name only', { lastName: 'Lopez', email: ' mail@y.example' }, 'MA'],
  ['nothing', {}, ''],
])('initials from %s', (_case, user, initials) => {
  expect(getInitials(user)).toBe(initials)
})

// An empty queue needs no dot, but a single failed task does.
test.each([
  [[], { loading: false, show: false, completed: 0, total: 0 }],
  [['success', 'success'], { loading: false, show: false, completed: 2, total: 2 }],
  [['success', 'error'], { loading: false, show: true, completed: 1, total: 2 }],
  [['loading', 'error'], { loading: true, show: true, completed: 0, total: 2 }],
])('sync summary of %j', (statuses, summary) => {
  expect(getSyncSummary(statuses)).toEqual(summary)
})
