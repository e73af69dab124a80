import type { FieldDefinition, InventoryDetails, WarningAlertConfig } from '@/constants'
import { type ExpiryClass, getExpiryClass } from '@/database/expiryClass'
import { formatCalendarDay } from '@/utils/formatGs1Dates'
import { formatDayAndTime, formatPlainValue, getPlainName, readField } from '../fieldText'

/** An order line, or a listed item of a stock check with one of its variants. */
export interface ItemDetails {
  item?: {
    name?: string | null
    /** the inventory record as JSON text, as the local database keeps it */
    inventoryDetails?: unknown
    inventoryId?: string | null
  } | null
  inventoryDetails?: InventoryDetails
  inventoryId?: string
  /** the values of variant-level fields, by field name */
  variant?: object | null
  labels?: { _id: string }[]
}

export function getItemRecord({ item, inventoryDetails }: ItemDetails): InventoryDetails {
  if (!item?.inventoryDetails) return inventoryDetails ?? {}
  try {
    return JSON.parse(String(item.inventoryDetails)) ?? {}
  } catch (error) {
    console.log('[StockCheckItemDetailModal]', error)
    return inventoryDetails ?? {}
  }
}

const EXPIRY_FIELDS = ['expirationDate', 'expirationDateTime']

function formatValue(field: FieldDefinition, value: unknown) {
  if (field.type !== 'date') return formatPlainValue(field, value)
  return getPlainName(field) === 'expirationDate' ? formatCalendarDay(value) || String(value) : formatDayAndTime(value)
}

export function describeField(
  field: FieldDefinition,
  record: InventoryDetails,
  variant: ItemDetails['variant'],
  alerts?: WarningAlertConfig,
): { text: string; expiry?: ExpiryClass } {
  const value = field.aggregate ? readField(field, variant) : record[field.name]
  if (!value) return { text: '-' }
  const isExpiry = field.aggregate && EXPIRY_FIELDS.includes(getPlainName(field))
  return { text: formatValue(field, value) || '-', expiry: isExpiry ? getExpiryClass(value, alerts) : undefined }
}
