/*
 * Fixes how an event's date leads to its Thursday to Sunday, and how a day and a sitting make a
 * code.
 */
import { getSittingCode, handleDays } from './sittings'

/**
 * Months count from 0, so this is 13 January 2027; the unreadable date falls back to it.
 */
const today = new Date(2027, 0, 13)

// Monday 4 May 2026 gives 4 - 1 + 4 - 7 = 0, and day 0 of May is 30 April.
test.each([
  ['a Wednesday', '2026-04-29T10:00:00', '30/04/2026', '03/05/2026'],
  ['a Saturday', '2026-05-02T23:30:00', '30/04/2026', '03/05/2026'],
  ['a Sunday, which starts its week', '2026-05-03T10:00:00', '07/05/2026', '10/05/2026'],
  ['a Monday, which counts to the week before', '2026-05-04T00:30:00', '30/04/2026', '03/05/2026'],
  ['week 50 of last year', '2026-12-09T10:00:00', '10/12/2026', '13/12/2026'],
  ['the turn of the year', '2026-12-29T10:00:00', '31/12/2026', '03/01/2027'],
  ['the first Monday of a year', '2024-01-01T10:00:00', '28/12/2023', '31/12/2023'],
  ['no readable date', 'soon', '14/01/2027', '17/01/2027'],
])('the days of an event dated %s', (_case, date, thursday, sunday) => {
  expect(handleDays(date, today)).toMatchObject([
    { name: 'Thursday', _id: thursday },
    { name: 'Friday' },
    { name: 'Saturday' },
    { name: 'Sunday', _id: sunday },
  ])
})

// Sunday takes two letters, since "S" alone would give it Saturday's codes.
test.each([
  ['Thursday', 'BREAKFAST', 'TB'],
  ['Saturday', 'DINNER', 'SD'],
  ['Sunday', 'LUNCH', 'SUL'],
])('%s %s is %s', (day, sitting, code) => {
  expect(getSittingCode(day, sitting)).toBe(code)
})
