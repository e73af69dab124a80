/*
 * Checks how field values become texts and expiry marks, and which of two records describes an
 * item. The table runs describeField over one fixed record and variant, so a case differs by its
 * field definition alone.
 */
import type { FieldDefinition } from '@/constants'
import { describeField, getItemRecord } from './itemFields'

const field = (name: string, more: Partial<FieldDefinition> = {}) =>
  ({ name, type: 'text', ...more }) as FieldDefinition
const PAST = '2020-03-01T00:00:00.000Z'
const record = { expirationDate: PAST, count: 0, labels: [{ text: 'Fragile' }, { text: 'Cold' }] }
/**
 * Month 1 is February. The date is built in local time, so 09:05 is expected in whatever time zone
 * the test runs.
 */
const variant = { expirationDate: PAST, cookDate: new Date(2026, 1, 3, 9, 5).toISOString(), batchNumber: 'B7' }
const variantDate = { type: 'date', aggregate: true } as const

// toEqual ignores undefined properties, so a case that lists just `text` also states that there is
// no expiry mark.
test.each([
  ["a variant's expiry is marked", field('expirationDate', variantDate), { text: '2020-03-01', expiry: 'critical' }],
  ["an item's is not", field('expirationDate', { type: 'date' }), { text: '2020-03-01' }],
  ['nor is a missing one', field('expirationDateTime', variantDate), { text: '-' }],
  ['other dates have their time', field('cookDate', variantDate), { text: '03/02/26 09:05' }],
  ['a derived field is found without its mark', field('_batchNumber', { aggregate: true }), { text: 'B7' }],
  ['zero is nothing', field('count'), { text: '-' }],
  ['labels show their texts', field('labels', { type: 'labels' }), { text: 'Fragile, Cold' }],
])('%s', (_case, shown, expected) => {
  const alerts = { expiryAlertEnabled: true, warningTypeForNoExpiryDate: 'critical' } as const
  expect(describeField(shown, record, variant, alerts)).toEqual(expected)
})

test("the stored record goes before the line's, unless it cannot be read", () => {
  // The broken JSON below makes getItemRecord log the error; this keeps it out of the test output.
  jest.spyOn(console, 'log').mockImplementation(() => {})
  const nameWith = (stored: string) =>
    getItemRecord({ item: { inventoryDetails: stored }, inventoryDetails: { name: 'line' } }).name
  expect([nameWith('{"name":"stored"}'), nameWith('{"name"')]).toEqual(['stored', 'line'])
})
