import type { Variant } from '@/constants'
import { notBuiltYet } from '@/navigation/notBuiltYet'

interface InventoryItemParams {
  barcode: string
  initialSelectedVariant: Variant
  variantFilters: Record<string, unknown>
}

export const InventoryItem = notBuiltYet<InventoryItemParams>('InventoryItem')
