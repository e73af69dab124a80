/*
 * Checks that one missing value is enough, whether the item or the tenant asks for it.
 */
import type { FieldDefinition } from '@/constants'
import { lacksMandatoryValues } from './lacksMandatoryValues'

test('the item and the tenant can each insist on a field', () => {
  const item = { mandatoryFields: [{ name: 'batchNumber', mandatoryField: true }] }
  const definitions = [{ name: 'serialNumber', mandatoryItemVarriants: true }] as FieldDefinition[]
  // An empty text counts as missing, so the item's rule applies although the serial number is
  // there.
  expect(lacksMandatoryValues(item, { batchNumber: '', serialNumber: 'S' }, definitions)).toBe(true)
  expect(lacksMandatoryValues(item, { batchNumber: 'B' }, definitions)).toBe(true)
  expect(lacksMandatoryValues(item, { batchNumber: 'B', serialNumber: 'S' }, definitions)).toBe(false)
})
