/*
 * The instants are built from local date parts, so the expected texts don't depend on the
 * machine's time zone.
 */
import { formatScanTime } from './formatScanTime'

test.each([
  [new Date(2024, 1, 3, 14, 5).toISOString(), '02:05 PM 03/02/24'],
  [new Date(2005, 11, 31, 0, 0).toISOString(), '12:00 AM 31/12/05'],
  [new Date(2024, 1, 3, 12, 30).toISOString(), '12:30 PM 03/02/24'],
  [undefined, ''],
])('%s reads "%s"', (instant, text) => expect(formatScanTime(instant)).toBe(text))
