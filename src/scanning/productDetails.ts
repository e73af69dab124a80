import { createNewInventoryItem } from '@/api/inventory'
import { type FieldDefinition, type InventoryRecord, type Label } from '@/constants'
import { formatDate } from '@/utils/formatDate'
import { readIsoDate } from '@/utils/formatGs1Dates'
import { forEachSideBySide } from '@/utils/sideBySide'
import { findItem, readItem } from './findItem'

/** One labelled row of what product and list screens show of an item. */
export interface ProductDetailRow {
  key: string // the field's name
  value: unknown
  label: string
  type: 'text' | 'photo' | 'labels'
}

export interface ConfirmScreenProps {
  quantityStart: number
  productName: string
  productImage?: string
  _id: string
  labels: Label[]
}

const TAG_FIELDS = ['epc', '_epc', 'tid', '_tid']

/** The local day of an ISO date-time. */
function formatLocalDay(value: unknown) {
  const date = readIsoDate(String(value))
  return date ? formatDate(date, 'YYYY-MM-DD') : value
}

/** Rounds a tie away from zero, also where the binary number lies just beneath it (1.005). */
function toFixedDecimals(value: number, decimals: number) {
  const [digits, exponent = '0'] = Math.abs(value).toString().split('e')
  const rounded = Math.round(Number(`${digits}e${Number(exponent) + decimals}`))
  const text = Number(`${rounded}e-${decimals}`).toFixed(decimals)
  return value < 0 && rounded > 0 ? `-${text}` : text
}

function formatValue(value: unknown, { type, name, decimals }: FieldDefinition) {
  if (type === 'date' && name.startsWith('_') && value) return formatLocalDay(value)
  if (type === 'number' && decimals) {
    const number = Number(value)
    return Number.isFinite(number) ? toFixedDecimals(number, decimals) : value
  }
  return value
}

/** The rows of an item, in the order of the tenant's field definitions. */
export function getProductDetails(item: InventoryRecord | undefined, definitions: FieldDefinition[]) {
  if (!item) return []
  return definitions
    .filter(
      ({ name, aggregate, showInApp }) =>
        !TAG_FIELDS.includes(name) && !aggregate && showInApp && item[name] !== undefined,
    )
    .map(
      (definition): ProductDetailRow => ({
        key: definition.name,
        value: formatValue(item[definition.name], definition),
        label: definition.label,
        type: definition.type === 'photo' || definition.type === 'labels' ? definition.type : 'text',
      }),
    )
}

/** What the confirmation step shows of an item. */
export function getConfirmScreenProps(
  rows: ProductDetailRow[],
  _id: string,
  labels: Label[],
  item?: InventoryRecord,
): ConfirmScreenProps {
  const valueIn = (key: string) => rows.find((row) => row.key === key)?.value
  return {
    quantityStart: Number(item?.quantity ?? 0) || 0,
    productName: String(valueIn('name') || valueIn('description') || ''),
    productImage: (valueIn('photo') as { url?: string } | null | undefined)?.url,
    _id,
    labels,
  }
}

/** An item with the rows that are shown of it. */
export interface DetailedItem {
  item: InventoryRecord
  productDetails: ProductDetailRow[]
}

/** Creates the items of unknown tags. Each tag ends up among the created or among the failures, whatever the others do. */
export async function createMissingItemsAndFetchTheirDetails(
  tags: string[],
  definitions: FieldDefinition[],
  location?: string,
) {
  const created = new Map<string, DetailedItem>()
  const failures = new Map<string, unknown>()
  await forEachSideBySide(tags, async (tag) => {
    try {
      // It may be there by now: made by a colleague, or by an earlier try whose reply was lost.
      const item = (await findItem(tag)) ?? readItem(await createNewInventoryItem({ tag, location }))
      created.set(tag, { item, productDetails: getProductDetails(item, definitions) })
    } catch (error) {
      failures.set(tag, error)
    }
  })
  return { created, failures }
}
