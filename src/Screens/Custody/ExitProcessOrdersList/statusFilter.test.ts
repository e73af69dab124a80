/*
 * Checks how a status filter is built from the sheet's choice, read from storage and shown again.
 */
import type { FilterField } from '@/Components/filterSelection'
import { DEFAULT_FILTER, hasOtherFilters, readSavedFilter, toSelection, toStatusFilter } from './statusFilter'

/**
 * Only "Fulfilled" is a known label here, so it turns into '2', while the unmatched 0 passes
 * through as '0'.
 */
const fields: FilterField[] = [
  { name: 'status', label: 'Status', type: 'select', options: [{ value: '2', label: 'Fulfilled' }] },
]

test('a choice is sent by its values, and no choice means pending and processing', () => {
  expect(toStatusFilter({ status: [0, 'Fulfilled'] }, fields)).toEqual({ status: { in: ['0', '2'] } })
  expect(toStatusFilter({ status: [] }, fields)).toEqual({ status: { in: ['0', '1'] } })
})

// The stored status is a bare '2' rather than an "in" list; both shapes have to open the sheet.
test('a stored filter counts whole, and only another entry than the status marks the button', () => {
  const saved = readSavedFilter('{"status":"2","customerCode":{"in":["C1"]}}')
  expect(toSelection(saved)).toEqual({ status: ['2'] })
  expect([saved, DEFAULT_FILTER].map(hasOtherFilters)).toEqual([true, false])
})

// The first is cut off and fails to parse; the others parse but are not plain objects.
test.each(['{"status"', 'null', '[]'])('%s is no stored filter', (text) => {
  expect(() => readSavedFilter(text)).toThrow()
})
