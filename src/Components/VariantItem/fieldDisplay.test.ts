/*
 * Checks the helpers that turn raw variant and scan data into texts, from reading dates up to
 * labelled rows. The tables pair an input with its expected result, including inputs that must be
 * refused or shown as they came.
 */
import type { FieldDefinition, Gs1Fields } from '@/constants'
import {
  fallbackField,
  formatExpirationDate,
  formatFieldValue,
  formatGs1Fields,
  formatTimestamp,
  isActive,
  parseScannedDate,
  resolveLocationName,
} from './fieldDisplay'

/**
 * The name defaults to "field", which matters for dates: one named "expirationDate" is written in
 * another form.
 */
const field = (type: FieldDefinition['type'], rest: Partial<FieldDefinition> = {}): FieldDefinition => ({
  ...fallbackField('field'),
  type,
  ...rest,
})

// Impossible dates are caught because `Date` rolls over: 31/02/24 becomes 2 March, whose month no
// longer matches. "Lot 5 2024" has the shape of a date, but no month starts with "lot". Digits are
// read as a calendar date first, so twelve of them give 2024-03-15 14:05:09, while thirteen fit no
// such form and count as milliseconds.
test.each<[unknown, Date | undefined]>([
  ['240315', new Date(2024, 2, 15)],
  ['240300', new Date(2024, 2, 1)],
  ['690101', new Date(1969, 0, 1)],
  [240315, new Date(2024, 2, 15)],
  ['20240315', new Date(2024, 2, 15)],
  ['2403151405', new Date(2024, 2, 15, 14, 5)],
  ['240315140509', new Date(2024, 2, 15, 14, 5, 9)],
  ['15/03/24', new Date(2024, 2, 15)],
  ['15-03-2024', new Date(2024, 2, 15)],
  ['2024-03-15', new Date(2024, 2, 15)],
  ['2024-03-15T10:00:00+02:00', new Date(Date.UTC(2024, 2, 15, 8))],
  [1_710_504_000_000, new Date(1_710_504_000_000)],
  ['1710504000000', new Date(1_710_504_000_000)],
  ['15 March 2024', new Date(2024, 2, 15)],
  ['Mar 5, 2024 14:03', new Date(2024, 2, 5, 14, 3)],
  ['2026/03/05', new Date(2026, 2, 5)],
  ['Lot 5 2024', undefined],
  ['31/02/24', undefined],
  ['241399', undefined],
  ['Lot 5', undefined],
  ['', undefined],
])('reads the date %p', (value, date) => expect(parseScannedDate(value)).toEqual(date))

// Midnight is shown without a time, and a UTC midnight from the services keeps its day in any time
// zone. Unreadable text comes back unchanged; a missing value becomes a dash.
test.each<[string, string]>([
  [formatTimestamp('240305140309'), '5 March 2024 at 14:03:09'],
  [formatTimestamp('240305'), '5 March 2024'],
  [formatTimestamp('2024-03-05T00:00:00.000Z'), '5 March 2024'],
  [formatTimestamp('soon'), 'soon'],
  [formatTimestamp(''), '—'],
  [formatExpirationDate('2024-03-05T00:00:00.000Z'), '05/03/2024'],
  [formatExpirationDate('240305'), '05/03/2024'],
  [formatExpirationDate(undefined), '—'],
])('shows a date as %s', (shown, expected) => expect(shown).toBe(expected))

const options = [{ value: 'C', label: 'Cold' }]
// A choice without a matching option, like "Dry", shows its raw value.
test.each<[FieldDefinition, unknown, string | null]>([
  [field('text'), '', null],
  [field('text'), 0, '0'],
  [field('text'), ['a', 'b'], 'a,b'],
  [field('gps_location'), { lat: 1, lng: 2 }, null],
  [field('date', { name: 'expirationDate' }), '240305', '05/03/2024'],
  [field('date'), '240305', '5 March 2024'],
  [field('location'), { name: 'Dock' }, 'Dock'],
  [field('boolean'), 'TRUE', 'Yes'],
  [field('boolean'), false, 'No'],
  [field('select', { options }), 'C', 'Cold'],
  [field('list', { options }), 'Dry', 'Dry'],
  [field('labels'), [{ text: 'Fragile' }, 'Cold', { text: '' }], 'Fragile, Cold'],
  [field('photo'), { url: '/p' }, null],
])('shows %j with %p as %p', (definition, value, shown) => expect(formatFieldValue(definition, value)).toBe(shown))

test('labelled rows follow the record, with the tenant’s labels where there are any', () => {
  // The empty serial number gives no row, and `epc` is left out by the exclude list although it
  // has a value.
  const gs1 = { batchNumber: 'B1', epc: 'E2', serialNumber: '', expirationDate: '240305' } as Gs1Fields
  const fields = [field('date', { name: 'expirationDate', label: 'Expires' })]
  expect(formatGs1Fields(gs1, fields, ['epc'])).toEqual([
    { label: 'batchNumber', value: 'B1' },
    { label: 'Expires', value: '05/03/2024' },
  ])
})

test('status and place of a variant', () => {
  // No status at all counts as active, as the last case shows.
  expect(['Archived', 'INACTIVE', 'paused', 'active', undefined].map((status) => isActive({ status }))).toEqual([
    false,
    false,
    false,
    true,
    true,
  ])
  // The first entry of `location` supplies the name; `locationName` steps in when there is none.
  expect(resolveLocationName({ location: [{ _id: '1', name: 'Dock' }] })).toBe('Dock')
  expect(resolveLocationName({ locationName: 'Hall' })).toBe('Hall')
})
