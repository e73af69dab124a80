/*
 * Pins down how scanned date texts are read, including odd ones: month 13 and day 99 of 2025 roll
 * over to 9 April 2026 and are not refused.
 */
import { parseDate, parseDateTime } from './scannedDates'

/**
 * In the exact form of `toISOString`, which is what gets a text returned unchanged.
 */
const ISO = '2025-01-31T14:05:00.000Z'

test.each([
  ['250131', new Date(2025, 0, 31)],
  ['25013114', new Date(2025, 0, 31)],
  ['31/01/25', new Date(2025, 0, 31)],
  ['31/01/2025', new Date(2020, 0, 31)], // the year has two digits
  ['251399', new Date(2026, 3, 9)],
  ['270300', new Date(2027, 2, 31)], // day 00 is the month's last
  [ISO, ISO],
  ['abcdef', new Date(Number.NaN)],
])('parseDate reads %s', (text, date) => {
  // Compared as strings because two invalid dates have no equal time.
  expect(String(parseDate(text))).toBe(String(date))
})

test('parseDateTime reads day, month, year and time, and takes what has no slashes for now', () => {
  jest.useFakeTimers({ now: new Date(2026, 5, 1, 8) })
  expect(parseDateTime('31/01/25 14:05')).toEqual(new Date(2025, 0, 31, 14, 5))
  expect(parseDateTime('31/01/25')).toEqual(new Date(2025, 0, 31))
  expect(parseDateTime(ISO)).toBe(ISO)
  expect(parseDateTime('2501311405')).toEqual(new Date(2026, 5, 1, 8))
  jest.useRealTimers()
})
