/*
 * Pins down which place and parent the summary shows for a code, and how its dates read.
 */
import type { InventoryRecord } from '@/constants'
import { formatInstant, getWhereabouts } from './searchRules'

/**
 * Has no locations of its own, so cases that need them add 'C1'.
 */
const item = { _id: 'i', tag: 'WB-1', quantity: 1 } as InventoryRecord
/**
 * The leading null must be dropped, or the first entry would not give 'B1'.
 */
const list = [null as never, { location: 'B1', quantity: 2 }]

// Since toEqual ignores undefined properties, {} stands for no row at all.
test.each([
  ['a location, to a tenant without the row', { location: 'A1' }, item, false, {}],
  ["the answer's location first", { location: 'A1', list }, { ...item, locations: 'C1' }, true, { location: 'A1' }],
  ["then the item's", { list }, { ...item, locations: 'C1' }, true, { location: 'C1' }],
  ["then the first entry's", { list }, item, true, { location: 'B1' }],
  ["a location's content", { isLocation: true, list }, undefined, true, {}],
  ['a child', { parent: 'P', parentLocation: 'D1', list }, item, true, { parent: 'P', parentLocation: 'D1' }],
  ['a wristband', { isWristBand: true, location: 'A1' }, item, true, { parent: 'WB-1', parentLocation: 'A1' }],
])('whereabouts: %s', (_case, answer, known, isQVRA, rows) => {
  expect(getWhereabouts(answer, known, isQVRA)).toEqual(rows)
})

// Built from local parts, so it holds in any time zone; month 0 is January.
test('instants read in local time, day first', () => {
  expect(formatInstant(new Date(2025, 0, 31, 9, 5, 7).toISOString())).toBe('31/01/2025 09:05:07')
  expect(formatInstant(undefined)).toBe('')
})
