/*
 * Checks the text shown for a unit's field and the choice of fields, with the app's own
 * `globalIntl` doing the formatting.
 */
import { globalIntl } from '@/i18n'
import { formatField, getShownFields } from './unitFields'

// One day in three notations has to give one result, and a text that is no date comes back
// untouched.
test.each([
  ['expirationDate', '270131', '31/01/2027'],
  ['expirationDate', '31/01/27', '31/01/2027'],
  ['expirationDate', '2027-01-31T00:00:00.000Z', '31/01/2027'],
  ['productionDate', 'unknown', 'unknown'],
  ['expirationDateTime', '31/01/27 14:05', '31/01/2027 14:05'],
  ['expirationDateTime', '2701311405', '31/01/2027 14:05'], // as GS1 writes it
  ['batchNumber', '270131', '270131'],
])('%s %s is shown as %s', (name, text, shown) => {
  expect(formatField(name, text, globalIntl)).toBe(shown)
})

test('only fields with a value and a name are listed, in the order of the unit', () => {
  // `batchNumber` drops out for being empty, `tid` and `epc` for having no entry in
  // `fieldMessages`.
  const unit = { serialNumber: '12', tid: 'E2', batchNumber: '', epc: '30', companyInformation: 'P' }
  expect(getShownFields(unit)).toEqual([
    ['serialNumber', '12'],
    ['companyInformation', 'P'],
  ])
})
