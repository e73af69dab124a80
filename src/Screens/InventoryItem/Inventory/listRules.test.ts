/*
 * Checks the rules of the inventory list: the colour for a quantity, and the filters and tab with
 * which an item is opened.
 */
import type { InventoryRecord } from '@/constants'
import { getOpening, getStockColor } from './listRules'

/**
 * Both limits are inclusive: 10 is SUCCESS, 5 is warning and 4 is DESTRUCTIVE.
 */
const settings = { enabled: true, defaultLimits: { high: 10, low: 5 } }

// A custom limit of 0 must count as set. A quantity of null must reach no limit, although null >=
// 0 is true in JavaScript.
test.each([
  [{ quantity: 10 }, settings, 'SUCCESS'],
  [{ quantity: 5 }, settings, 'warning'],
  [{ quantity: 4 }, settings, 'DESTRUCTIVE'],
  [{ quantity: 0, customLimits: { high: 0 } }, settings, 'SUCCESS'],
  [{ quantity: 10, customLimits: { high: 20 } }, settings, 'warning'],
  [{ quantity: null, customLimits: { high: 0 } }, settings, 'DESTRUCTIVE'],
  [{ quantity: 4 }, { ...settings, enabled: false }, 'MUTED_FOREGROUND'],
])('stock colour of %j', (item, alerts, color) => {
  expect(getStockColor(item as InventoryRecord, alerts)).toBe(color)
})

// The empty batchNumber counts as missing, and tid and epc are dropped, so the first case has no
// tab; toEqual takes an undefined initialTab as absent.
test('only what a code says about its unit leads to the Variants tab', () => {
  expect(getOpening({ rootLocation: [] }, { tid: 'E2', epc: '30', batchNumber: '' })).toEqual({ variantFilters: {} })
  expect(getOpening({ rootLocation: ['North'] }, { epc: '30', serialNumber: '7' })).toEqual({
    variantFilters: { variantRootLocation: ['North'], serialNumber: '7' },
    initialTab: 'Variants',
  })
})
