/*
 * Checks which letters getInitials picks as names go missing, including stray spaces and lower
 * case.
 */
import { getInitials } from './getInitials'

// ' Ana' proves the trimming: untrimmed, its first letter would be a space.
test.each([
  ['both names', { firstName: ' Ana', lastName: 'Lopez' }, 'AL'],
  ['a first name only', { firstName: 'ana', email: 'x@y.example' }, 'AN'],
  ['a last name only', { lastName: 'Lopez', email: ' mail@y.example' }, 'MA'],
  ['nothing', {}, ''],
])('initials from %s', (_case, user, initials) => {
  expect(getInitials(user)).toBe(initials)
})
