import type { FlowStockCheckSubmitItem, Gs1Fields, InventoryRecord } from '@/constants'
import { LOADING } from '@/database/records'
import { isSameVariantCheck } from '@/scanning/itemIdentity'
import { formatGs1Dates } from '@/utils/formatGs1Dates'
import type { FlowRowItem } from '../ScanFlowRow/describeFlowItem'
import type { FlowJobScan } from './count'

/** One variant in the list of a count without expected stock. */
export interface NormalModeRow {
  tag: string
  quantityChange: number
  /** the fields of its first scan; the very same record for as long as the row lasts */
  product: Gs1Fields
  /** its scans that have no quantity yet: they go with the row when it is deleted */
  open: ListedScan[]
}

/** Without a quantity while its item is looked up, or the user is asked for the packs. */
export type ListedScan = FlowJobScan & { quantity?: number }

/** By tag; false where the service has no such item, nothing where it has not said. */
export type ItemDetailsMap = ReadonlyMap<string, InventoryRecord | false>
type KnownItem = InventoryRecord | false | undefined

export const isUniqueUnit = ({ serialNumber }: Gs1Fields, item: KnownItem) =>
  !!serialNumber || (!!item && !!item.isAsset)

/** Whether a scan may stand for a pack. Goods come in as one unit a tag, and so they are counted. */
export const isOfPack = (fields: Gs1Fields, item: KnownItem) =>
  !fields.tid && !fields.epc && !isUniqueUnit(fields, item)

/** What one scan stands for: a pack of its item, or a single unit. */
export const getScanQuantity = (fields: Gs1Fields, item: KnownItem) =>
  (item && isOfPack(fields, item) && item.defaultQuantity) || 1

/** A unit's barcode and its tag give other fields, but the same serial number. Two tags are two units. */
const isSameRow = (tag: string, one: Gs1Fields, other: Gs1Fields) =>
  one.serialNumber && !(one.tid && other.tid)
    ? one.serialNumber === other.serialNumber
    : isSameVariantCheck(tag, one, tag, other)

const withUnits = (row: NormalModeRow, quantity: number, item: KnownItem): NormalModeRow =>
  row.quantityChange && isUniqueUnit(row.product, item)
    ? row
    : { ...row, quantityChange: row.quantityChange + quantity }

export function addScans(rows: NormalModeRow[], scans: ListedScan[], items: ItemDetailsMap) {
  const next = [...rows]
  // Rows of one variant agree in at least this much, which spares a pallet of tags the search of the whole list.
  const candidates = new Map<string, number[]>()
  const candidatesFor = (tag: string, { serialNumber, tid }: Gs1Fields) => {
    const key = `${tag}\n${serialNumber || tid}`
    return candidates.get(key) ?? candidates.set(key, []).get(key)!
  }
  for (const [index, { tag, product }] of rows.entries()) candidatesFor(tag, product).push(index)

  for (const scan of scans) {
    const { tag, parsedGs1Fields: product, quantity } = scan
    const places = candidatesFor(tag, product)
    let index = places.find((place) => isSameRow(tag, next[place]!.product, product))
    if (index === undefined) {
      index = next.push({ tag, quantityChange: 0, product, open: [] }) - 1
      places.push(index)
    }
    const row = next[index]!
    next[index] =
      quantity === undefined ? { ...row, open: [...row.open, scan] } : withUnits(row, quantity, items.get(tag))
  }
  return next
}

/** Gives an open scan its quantity. Without one the user has dropped it. */
export const closeScan = (rows: NormalModeRow[], scan: ListedScan, quantity = 0, item?: KnownItem) =>
  rows.flatMap((row) => {
    if (!row.open.includes(scan)) return [row]
    const open = row.open.filter((other) => other !== scan)
    const closed = withUnits({ ...row, open }, quantity, item)
    return closed.quantityChange || open.length ? [closed] : []
  })

export interface NormalModeGroup extends FlowRowItem {
  tag: string
  variants: NormalModeRow[]
}

/** One group a tag, in the order in which the tags first came. */
export function buildGroups(rows: NormalModeRow[], items: ItemDetailsMap) {
  const groups = new Map<string, NormalModeGroup>()
  for (const row of rows) {
    const { tag } = row
    const { _id, name, sku } = items.get(tag) || {}
    const group = groups.get(tag) ?? {
      tag,
      inventoryId: _id,
      inventoryDetails: { name, sku, tag },
      _sku: sku,
      variants: [],
    }
    if (row.open.length) group.inventoryId = LOADING
    group.itemDetails = { productId: _id, epc: group.itemDetails?.epc ?? row.product.epc }
    if (row.quantityChange) group.totalQuantity = (group.totalQuantity ?? 0) + row.quantityChange
    group.variants.push(row)
    groups.set(tag, group)
  }
  return [...groups.values()]
}

export const toSubmitItems = (rows: NormalModeRow[], items: ItemDetailsMap, locationBarCode: string) =>
  rows.map(({ tag, product, quantityChange: quantity }): FlowStockCheckSubmitItem => {
    const item = items.get(tag)
    return {
      product: { ...formatGs1Dates(product), ...(item && { inventoryId: item._id }), tag, quantity },
      locationBarCode,
      productBarCode: tag,
    }
  })
