import { MAX_TYPED_QUANTITY } from '@/Components/BatchList/useBatchList'
import type { Gs1Fields, ProductLocationCount } from '@/constants'
import { isItemUnique } from '@/scanning/itemIdentity'
import type { DetailedItem, ProductDetailRow } from '@/scanning/productDetails'

export interface PosBatchScanRow {
  tag: string
  quantityChange: number
  /** The fields of each scanned unit. A typed quantity may count more units, or fewer. */
  items: Gs1Fields[]
  isUniqueItems: boolean
  /** the positions of the units that are booked */
  booked: ReadonlySet<number>
  /** all of them are */
  success?: boolean
  /** the item's, once it is known */
  _id?: string
  notFound?: boolean
  properties?: ProductDetailRow[]
  locations?: ProductLocationCount[]
}

type Row = PosBatchScanRow

/** Units of one row that go in one request. */
export interface Booking {
  tag: string
  inventoryId: string
  units: number[]
  fields?: Gs1Fields
}

export const changeRow = (rows: Row[], tag: string, change: (row: Row) => Row) =>
  rows.map((row) => (row.tag === tag ? change(row) : row))

/** New codes go on top. One more unit of a booked row opens it again, for that unit. */
export function addScan(rows: Row[], tag: string, fields: Gs1Fields): Row[] {
  const isUnique = isItemUnique([fields])
  if (!rows.some((row) => row.tag === tag))
    return [{ tag, quantityChange: 1, items: [fields], isUniqueItems: isUnique, booked: new Set() }, ...rows]
  return changeRow(rows, tag, (row) => {
    const length = Math.max(row.quantityChange, row.booked.size)
    const items = [...Array.from({ length }, (_, unit) => row.items[unit] ?? {}), fields]
    return { ...row, items, quantityChange: items.length, isUniqueItems: row.isUniqueItems || isUnique, success: false }
  })
}

export const withItem = (row: Row, { item, productDetails }: DetailedItem): Row => ({
  ...row,
  _id: row._id ?? item._id,
  notFound: false,
  properties: productDetails,
})

/** The whole number that the text begins with; what is no number, or is too large, changes nothing. */
export function withTypedQuantity(row: Row, text: string): Row {
  const quantityChange = Number.parseInt(text, 10) || 0
  return Number.isNaN(Number(text)) || quantityChange > MAX_TYPED_QUANTITY ? row : { ...row, quantityChange }
}

/** Once the typing is over, a row counts one unit at least, and none fewer than are booked. */
export function withSettledQuantity(row: Row): Row {
  const quantityChange = Math.max(row.quantityChange, row.booked.size, 1)
  return { ...row, quantityChange, success: row.booked.size === quantityChange }
}

export function withBookedUnits(row: Row, units: number[]): Row {
  const booked = new Set([...row.booked, ...units])
  return { ...row, booked, success: booked.size === row.quantityChange }
}

/** What is still to be sent of a row. `isByUnit`: units with fields of their own go one by one. */
export function getOpenBookings(row: Row, isByUnit: boolean): Booking[] {
  const { tag, _id: inventoryId } = row
  const units = Array.from({ length: row.quantityChange }, (_, unit) => unit).filter((unit) => !row.booked.has(unit))
  if (!inventoryId || !units.length) return []
  if (!isByUnit || !row.isUniqueItems) return [{ tag, inventoryId, units }]
  return units.map((unit) => ({ tag, inventoryId, units: [unit], fields: row.items[unit] }))
}

export function getItemName({ properties }: Row) {
  const name = properties?.find(({ key }) => key === 'name')
  return name?.label === 'Product Name' ? String(name.value ?? '') : undefined
}
