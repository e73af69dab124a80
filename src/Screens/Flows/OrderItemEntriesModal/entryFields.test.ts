/*
 * Checks which rows an order entry shows, when it carries the identifier needed to locate it, and
 * which positions are accepted. The entries are partial objects, so each test gives only the
 * records its function reads.
 */
import type { FieldDefinition, FlowOrderEntry } from '@/constants'
import { getEntryPosition, getEntryRows, isLocatable } from './entryFields'

const entryOf = (parts: object) => parts as FlowOrderEntry

test("what was scanned goes before the variant's values; quantity and empty values have no row", () => {
  const fields = ['_batchNumber', 'expirationDate', 'quantity', 'weight'].map(
    (name) => ({ name, label: name, type: name.endsWith('Date') ? 'date' : 'text' }) as FieldDefinition,
  )
  const entry = entryOf({
    extraScanData: { batchNumber: 'scanned' },
    productDetails: { batchNumber: 'held', expirationDate: '2027-01-31T00:00:00.000Z', quantity: 4, weight: 0 },
  })
  // The quantity of 4 is left out by name and the weight of 0 because it is falsy, while the
  // timestamp is cut to its day.
  expect(getEntryRows(entry, fields)).toEqual([
    { label: '_batchNumber', value: 'scanned' },
    { label: 'expirationDate', value: '2027-01-31' },
  ])
})

test.each([
  ['tid', { productDetails: { _tid: 'T' } }, true],
  ['tid', { epc: 'E' }, false],
  ['epc_tid', { itemDetails: { tid: 'T' } }, false],
  [undefined, { extraScanData: { epc: 'E' } }, true],
] as const)('identified by %s, %j can be located: %s', (method, parts, expected) => {
  expect(isLocatable(entryOf(parts), method)).toBe(expected)
})

test('a position counts only in numbers', () => {
  // A latitude of 0 is valid, so the check must go by type and not by truthiness.
  expect(getEntryPosition(entryOf({ location: { coordinates: { lat: 0, lng: 2 } } }))).toEqual({ lat: 0, lng: 2 })
  // One coordinate held as text rejects the whole position.
  expect(getEntryPosition(entryOf({ gpsLocation: { lat: '41', lng: 2 } }))).toBeUndefined()
})
