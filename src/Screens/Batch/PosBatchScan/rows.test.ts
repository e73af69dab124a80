/*
 * Checks the row rules as pure functions, without a screen or a service. Rows are built by real
 * scans of the code "A", then typed over, booked and settled in the order the screen does it.
 */
import type { Gs1Fields } from '@/constants'
import {
  addScan,
  getOpenBookings,
  type PosBatchScanRow,
  withBookedUnits,
  withSettledQuantity,
  withTypedQuantity,
} from './rows'

const scanned = (row: PosBatchScanRow, fields: Gs1Fields = {}) => addScan([row], 'A', fields)[0]!
/**
 * Gets an id because getOpenBookings returns nothing for a row without one.
 */
const first = (fields: Gs1Fields = {}) => ({ ...addScan([], 'A', fields)[0]!, _id: 'a' })

test.each([
  ['7', 7],
  ['2.7', 2],
  ['', 1],
  ['-3', 1],
  ['3x', 2],
  ['4006381333931', 2],
])('"%s" typed over 2 leaves %d', (text, quantity) => {
  expect(withSettledQuantity(withTypedQuantity(scanned(first()), text)).quantityChange).toBe(quantity)
})

test('of a unique row only the units that are not booked go again, and goods out takes them together', () => {
  const units = scanned(scanned(first({ serialNumber: '1' }), { serialNumber: '2' }), { serialNumber: '3' })
  // Three units sit at positions 0 to 2. Booking position 1 leaves 0 and 2, which hold serial
  // numbers 1 and 3.
  const row = withBookedUnits(units, [1])
  expect(row.success).toBe(false)
  expect(getOpenBookings(row, true).map(({ fields }) => fields?.serialNumber)).toEqual(['1', '3'])
  expect(getOpenBookings(row, false)).toEqual([{ tag: 'A', inventoryId: 'a', units: [0, 2] }])
  expect(withBookedUnits(row, [0, 2]).success).toBe(true)
})

test('a scan opens a booked row for that unit alone, and what is booked cannot be typed away', () => {
  // One scan typed up to 3 has a single entry in items. The next scan pads them to three first, so
  // its own fields land at position 3.
  const booked = withBookedUnits(withTypedQuantity(first(), '3'), [0, 1, 2])
  expect(getOpenBookings(scanned(booked, { batchNumber: 'B' }), true)).toMatchObject([
    { units: [3], fields: { batchNumber: 'B' } },
  ])
  expect(withSettledQuantity(withTypedQuantity(scanned(booked), '1'))).toMatchObject({
    quantityChange: 3,
    success: true,
  })
})

test('a row without an item is not sent', () => {
  expect(getOpenBookings(addScan([], 'A', {})[0]!, false)).toEqual([])
})
