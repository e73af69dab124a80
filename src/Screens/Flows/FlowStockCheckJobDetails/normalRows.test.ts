/*
 * Checks how scans become rows, how rows are grouped for the list, and what is sent for them.
 * Scans are added one after another, as in a real count, so each case also tests merging into rows
 * that are already there.
 */
import type { Gs1Fields, InventoryRecord } from '@/constants'
import { addScans, buildGroups, getScanQuantity, toSubmitItems } from './normalRows'

const item = (tag: string, more?: Partial<InventoryRecord>) => ({ _id: `item-${tag}`, tag, quantity: 0, ...more })
/**
 * TAPE comes in packs of 12, DRILL is an asset despite the same default quantity, and false marks
 * a code without a record.
 */
const items = new Map<string, InventoryRecord | false>([
  ['TAPE', item('TAPE', { defaultQuantity: 12, sku: 'T-1' })],
  ['DRILL', item('DRILL', { defaultQuantity: 12, isAsset: true })],
  ['NOBODYS', false],
])
/**
 * Starts from an empty list and adds each scan with the quantity that getScanQuantity gives it.
 */
const count = (...scans: [string, Gs1Fields?][]) =>
  scans.reduce(
    (rows, [tag, parsedGs1Fields = {}]) =>
      addScans(rows, [{ tag, parsedGs1Fields, quantity: getScanQuantity(parsedGs1Fields, items.get(tag)) }], items),
    addScans([], [], items),
  )

// Three plain TAPE scans give 3 x 12 = 36. Scans with a TID or EPC count 1: the two TIDs get rows
// of their own, while the two EPCs share a row of 2. Batch A is met twice, so it reaches 24 beside
// 12 for B.
test.each<[string, string, Gs1Fields[], number[]]>([
  ['packs add up', 'TAPE', [{}, {}, {}], [36]],
  ['a tag is one unit', 'TAPE', [{ tid: 'E1' }, { tid: 'E2' }, { epc: '30' }, { epc: '31' }], [1, 1, 2]],
  ['batches stay apart', 'TAPE', [{ batchNumber: 'A' }, { batchNumber: 'B' }, { batchNumber: 'A' }], [24, 12]],
  [
    'a serial number counts once',
    'TAPE',
    [{ serialNumber: '1' }, { serialNumber: '1' }, { serialNumber: '2' }],
    [1, 1],
  ],
  [
    'and so by barcode and by tag',
    'TAPE',
    [
      { serialNumber: '1', expirationDate: '270630' },
      { serialNumber: '1', tid: 'E1' },
    ],
    [1],
  ],
  ['an asset counts once', 'DRILL', [{}, {}], [1]],
  ['an unknown code counts one a scan', 'NOBODYS', [{}, {}], [2]],
])('%s', (_case, tag, units, quantities) => {
  const rows = count(...units.map((unit): [string, Gs1Fields] => [tag, unit]))
  expect(rows.map(({ quantityChange }) => quantityChange)).toEqual(quantities)
})

test('rows are shown by tag, and sent one by one with their dates converted', () => {
  // The third scan has an EPC and a date, so it counts 1 in a row of its own. The TAPE group
  // therefore holds 12 + 1 = 13, while sending keeps the three rows apart.
  const rows = count(['TAPE'], ['NOBODYS'], ['TAPE', { expirationDate: '270630', epc: 'E1' }])

  expect(buildGroups(rows, items)).toMatchObject([
    { tag: 'TAPE', _sku: 'T-1', totalQuantity: 13, itemDetails: { epc: 'E1' }, variants: [rows[0], rows[2]] },
    { tag: 'NOBODYS', inventoryId: undefined, totalQuantity: 1 },
  ])
  expect(toSubmitItems(rows, items, 'A').map(({ product }) => product)).toEqual([
    { inventoryId: 'item-TAPE', tag: 'TAPE', quantity: 12 },
    { tag: 'NOBODYS', quantity: 1 },
    { inventoryId: 'item-TAPE', tag: 'TAPE', quantity: 1, epc: 'E1', expirationDate: '2027-06-30T00:00:00.000Z' },
  ])
})
