/*
 * Checks how dates from scanned codes, ISO texts and filters are turned into the form that the
 * services take, and how calendar days are counted and shown. Expiries are compared as days at
 * 00:00 UTC, while date-times and cook dates are built from local time, so the expectations hold
 * in whatever time zone the tests run.
 */
import { formatCalendarDay, formatGs1Dates, getDaysUntil, getExpirationDate, toLocalDate } from './formatGs1Dates'

const format = (fields: object) => formatGs1Dates(fields) as Record<string, unknown>

// With the offset, 01:30 at +02:00 is 23:30 UTC of the day before, hence 28 February.
test.each([
  ['year first', '250301', '2025-03-01T00:00:00.000Z'],
  ['day 00, the last of the month', '280200', '2028-02-29T00:00:00.000Z'],
  ['with slashes', '31/12/69', '1969-12-31T00:00:00.000Z'],
  ['an ISO date', '2025-03-01', '2025-03-01T00:00:00.000Z'],
  ['an instant with offset', '2025-03-01T01:30:00+02:00', '2025-02-28T00:00:00.000Z'],
  ['a day that does not exist', '250230', undefined],
  ['a month that does not exist', '251301', undefined],
  ['text', 'soon', undefined],
  ['nothing', '', undefined],
  ['null', null, undefined],
])('an expiry of %s', (_case, expirationDate, sent) => {
  const once = format({ expirationDate, batchNumber: 'B1' })
  expect(once).toEqual(sent ? { expirationDate: sent, batchNumber: 'B1' } : { batchNumber: 'B1' })
  // `toEqual` takes a key holding undefined for a missing one, so the key's absence is checked by
  // itself.
  expect('expirationDate' in once).toBe(!!sent)
  expect(format(once)).toEqual(once)
})

test('date-times and cook dates become instants once, and null when they cannot be read', () => {
  const fields = { expirationDateTime: '15/01/24 18:05', cookDate: '150124', productionDate: '01/02/24' }
  const once = format(fields)
  expect(once).toEqual({
    expirationDateTime: new Date(2024, 0, 15, 18, 5).toISOString(),
    cookDate: new Date(2024, 0, 15).toISOString(),
    productionDate: '01/02/24',
  })
  expect(format(once)).toEqual(once)
  // The conversion works on a copy; the caller's record keeps its scanned text.
  expect(fields.cookDate).toBe('150124')
  expect(format({ expirationDateTime: '45/01/24', cookDate: 'x' })).toEqual({
    expirationDateTime: null,
    cookDate: null,
  })
  // Empty values part ways: an empty date-time is removed, an empty cook date stays as it is.
  expect(format({ expirationDateTime: '', cookDate: '' })).toEqual({ cookDate: '' })
  // A cook date uses only the first three numbers, so 18:05 is dropped and local midnight remains.
  expect(format({ cookDate: '15/01/24 18:05' })).toEqual({ cookDate: once.cookDate })
})

test('a filter that is no single date goes out as it is', () => {
  const filters = { expirationDate: { from: '2025-01-01', to: '2025-02-01' } }
  expect(format(filters)).toEqual(filters)
})

test('days are counted by the calendar of the device', () => {
  // Half an hour before local midnight, the next calendar day still counts as one whole day away.
  const lateEvening = new Date(2025, 2, 1, 23, 30)
  expect(getDaysUntil('250302', lateEvening)).toBe(1)
  expect(getDaysUntil('2025-03-01T00:00:00.000Z', lateEvening)).toBe(0)
  expect(getDaysUntil('28/02/25', lateEvening)).toBe(-1)
  expect(getDaysUntil('never')).toBeUndefined()
})

test('a day is shown as itself, and read strictly when its form is named', () => {
  expect(formatCalendarDay('2025-06-30T00:00:00.000Z')).toBe('2025-06-30')
  // Local midnight may fall on another UTC day; an instant that is not at 00:00 UTC is therefore
  // read by the device's calendar.
  expect(formatCalendarDay(new Date(2025, 5, 30).toISOString())).toBe('2025-06-30')
  expect(toLocalDate(new Date('2025-06-30T00:00:00.000Z'))).toEqual(new Date(2025, 5, 30))
  expect(getExpirationDate('250301', 'YYMMDD')).toBe('2025-03-01T00:00:00.000Z')
  expect(getExpirationDate('01/03/25', 'YYMMDD')).toBeNull()
})
