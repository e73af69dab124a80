import type { FilterSelection } from '@/Components/filterSelection'
import { isFilterSet } from '@/Components/filterSelection'
import { isMissing } from '@/Components/VariantItem/fieldDisplay'
import type { FieldDefinition, Gs1Fields, InventoryRecord, StockAlertSettings } from '@/constants'

/** The list starts with the active items, where the tenant lets it be filtered by status. */
export const getDefaultFilters = (fields: FieldDefinition[]): FilterSelection =>
  Object.fromEntries(fields.map(({ name }) => [name, name === 'status' ? ['Active'] : undefined]))

/** What an item's details are opened with: the filtered sites, and what a scanned code says about its unit. */
export function getOpening({ rootLocation }: FilterSelection, scanFields: Gs1Fields = {}) {
  const { tid: _tid, epc: _epc, ...fields } = scanFields
  const scanned = Object.entries(fields).filter(([, value]) => !isMissing(value))
  return {
    variantFilters: {
      ...(isFilterSet(rootLocation) && { variantRootLocation: rootLocation }),
      ...Object.fromEntries(scanned),
    },
    initialTab: scanned.length ? ('Variants' as const) : undefined,
  }
}

/** The colour token in which an item's quantity is shown. */
export function getStockColor({ quantity, customLimits }: InventoryRecord, settings?: StockAlertSettings) {
  if (!settings?.enabled) return 'MUTED_FOREGROUND'
  const reaches = (bound: 'high' | 'low') =>
    typeof quantity === 'number' && quantity >= (customLimits?.[bound] ?? settings.defaultLimits?.[bound] ?? Infinity)
  if (reaches('high')) return 'SUCCESS'
  return reaches('low') ? 'warning' : 'DESTRUCTIVE'
}
