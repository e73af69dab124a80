/*
 * Checks padding, midnight and noon on the twelve-hour clock, and that an invalid date gives the
 * empty text.
 */
import { formatDate } from './formatDate'

test.each([
  [new Date(2005, 2, 4, 0, 7, 9), 'YYMMDD HH:mm:ss', '050304 00:07:09'],
  [new Date(2024, 11, 4, 0, 7), 'D MMMM YYYY at hh:mm A', '4 December 2024 at 12:07 AM'],
  [new Date(2024, 7, 4, 12, 0), 'MMM DD, hh A', 'Aug 04, 12 PM'],
  [new Date(Number.NaN), 'DD/MM/YY', ''],
])('%s as "%s"', (date, form, text) => {
  expect(formatDate(date, form)).toBe(text)
})
