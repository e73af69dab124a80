/*
 * Pins down the rules for a unit's fields: which ones are asked for, what they start with, when
 * they are complete, and what goes back to the caller. The tests share one set of definitions and
 * one item, built so that each field stands for a different case. Scanned values winning over
 * others and blanks counting as no value run through several of them.
 */
import type { FieldDefinition, Variant } from '@/constants'
import {
  formatVariantValue,
  getFirstValues,
  getMissingFields,
  getScannedValues,
  getShownFields,
  getUnitFields,
  isComplete,
  toPickedFields,
  toUnitFields,
} from './mandatoryValues'

/**
 * A plain text field that counts as the unit's own; a test names only what differs.
 */
const field = (name: string, more: Partial<FieldDefinition> = {}): FieldDefinition => ({
  _id: name,
  name,
  label: name,
  type: 'text',
  aggregate: true,
  appendToProductData: true,
  ...more,
})
/**
 * The name is mandatory but not aggregated, so it belongs to the item and must never be asked for
 * here.
 */
const definitions = [
  field('name', { aggregate: false, mandatoryItemVarriants: true }),
  field('batchNumber'),
  field('expirationDate', { type: 'date' }),
  field('condition', { mandatoryItemVarriants: true, rememberLastSelectedValue: true }),
  field('serialNumber', { readOnly: true }),
]
const unitFields = getUnitFields(definitions)
/**
 * The serial number is listed but not mandatory, so being listed alone must not be enough.
 */
const item = {
  mandatoryFields: [
    { name: 'batchNumber', mandatoryField: true },
    { name: 'expirationDate', mandatoryField: true },
    { name: 'serialNumber', mandatoryField: false },
  ],
}
const namesOf = (fields: FieldDefinition[]) => fields.map(({ name }) => name)

test('what the item or the tenant insists on is asked for, unless it was scanned', () => {
  expect(namesOf(getMissingFields(unitFields, item))).toEqual(['batchNumber', 'expirationDate', 'condition'])
  // The empty expiration date counts as not scanned and is still asked for.
  expect(namesOf(getMissingFields(unitFields, item, { batchNumber: 'B1', expirationDate: '' }))).toEqual([
    'expirationDate',
    'condition',
  ])
})

test('every mandatory field of the item has to be filled, one of the tenant only once it was touched', () => {
  const missing = getMissingFields(unitFields, item)
  // The blank condition is not taken over, and 'OLD' is ignored because the batch number is not a
  // field that remembers its last value.
  const first = getFirstValues(item, {}, missing, { condition: '', batchNumber: 'OLD' })
  expect(Object.keys(first)).toEqual(['batchNumber', 'expirationDate'])
  expect(isComplete(first)).toBe(false)
  const filled = { ...first, batchNumber: 'B1', expirationDate: new Date() }
  expect(isComplete(filled)).toBe(true)
  // Only names present in the values are checked, so the condition starts to count once its key
  // exists.
  expect(isComplete({ ...filled, condition: '' })).toBe(false)
  expect(getFirstValues(item, {}, missing, { condition: 'USED' })).toMatchObject({ condition: 'USED' })
})

test('the fields go back with their dates as scanned ones, what was scanned first', () => {
  const values = { expirationDate: new Date('2027-01-31T00:00:00.000Z'), batchNumber: 'typed', condition: undefined }
  // The scanned 'B1' beats the typed value, and the undefined condition and blank serial number
  // drop out.
  expect(toUnitFields(values, { batchNumber: 'B1', serialNumber: '' })).toEqual({
    expirationDate: '31/01/27',
    batchNumber: 'B1',
  })
  expect(toUnitFields({ expirationDate: '270131' })).toEqual({ expirationDate: '270131' })
})

test('a picked variant gives its fields, but for read-only ones and those scanned', () => {
  const variant: Variant = { _id: 'v', quantity: 2, variantStatus: 'ACTIVE', batchNumber: 'B1', serialNumber: '7' }
  // The tid has no definition but is kept, because scanned fields are not filtered.
  expect(toPickedFields(unitFields, variant, { tid: 'E2' })).toEqual({ batchNumber: 'B1', tid: 'E2' })
})

test('a scanned code fills the fields that it knows', () => {
  expect(getScannedValues(unitFields.slice(0, 2), { batchNumber: 'B1', expirationDate: '', tid: 'E2' })).toEqual({
    batchNumber: 'B1',
  })
})

test.each([
  ['date', '2027-01-31T00:00:00.000Z', '31/01/27'],
  ['date', 'some day', 'some day'],
  ['text', { lat: 1 }, '{"lat":1}'],
  ['number', 0, '0'],
] as const)('a variant shows its %s %j as %s', (type, value, shown) => {
  expect(formatVariantValue(field('it', { type }), value)).toBe(shown)
})

test.each([
  ['what people enter of a unit', { batchNumber: 'B1', serialNumber: 'S1' }, ['batchNumber']],
  ['the serial number where units differ in nothing else', { serialNumber: 'S1' }, ['serialNumber']],
])('a variant shows %s', (_case, values, shown) => {
  // With only a serial number, the first choice comes up empty as that field is read-only, so the
  // fallback shows it.
  const variant: Variant = { _id: 'v', quantity: 1, variantStatus: 'ACTIVE', name: 'Gloves', ...values }
  expect(namesOf(getShownFields(definitions, variant))).toEqual(shown)
})
