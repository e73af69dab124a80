import type { DatabaseWriter } from '@/platform/database/types'
import { sanitizeTID } from '@/scanning/codes/sanitizeTID'
import { COLUMNS, type ListItems, type ListRowType, type ListVariants, type Tables, VARIANT_TEXTS } from './records'

const runId = Date.now().toString(36)
let rowCount = 0

/** Known before the row is written; later rows have greater ids. */
export const newRowId = () => `${runId}-${(rowCount++).toString(36).padStart(6, '0')}`

export interface ItemSource {
  inventoryId?: string | null
  tag?: string
  name?: string | null
  isAsset?: boolean | number | null
  inventoryDetails?: string
  inventoryFieldType?: string | null
}

export const prepareListItem = (source: ItemSource, type: ListRowType): ListItems => ({
  id: newRowId(),
  inventoryDetails: source.inventoryDetails ?? '',
  inventoryId: source.inventoryId ?? '',
  tag: source.tag ?? '',
  name: source.name ?? null,
  type,
  isAsset: source.isAsset ? 1 : 0,
  inventoryFieldType: source.inventoryFieldType || null,
})

/** A stored row, the fields of a scan, or a variant as the service sends it. */
export type VariantSource = Partial<Record<(typeof VARIANT_TEXTS)[number] | 'inventoryId', string | null>> & {
  _id?: string
  _imei?: string
  tag?: string
  quantity?: number
  isSubmitted?: boolean | number | null
  isChangeLocation?: boolean | number | null
}

/** Empty values become null, so that "has none" is written in one way. */
export function prepareVariantItem(source: VariantSource, type: ListRowType): ListVariants {
  const row = {
    id: newRowId(),
    tag: source.tag ?? '',
    inventoryId: source.inventoryId ?? '',
    quantity: source.quantity ?? 0,
    type,
    isSubmitted: source.isSubmitted ? 1 : null,
    isChangeLocation: source.isChangeLocation ? 1 : null,
  } as ListVariants
  for (const column of VARIANT_TEXTS) row[column] = source[column] || null
  row.productId ??= source._id ?? null
  row.imei ??= source._imei || null
  row.tid = sanitizeTID(row.tid)
  return row
}

const ROWS_PER_STATEMENT = 1000

/** Many rows travel as one JSON text, in portions small enough that packing one never holds up the screen. */
export async function insertRows<Table extends keyof Tables>(
  db: DatabaseWriter,
  table: Table,
  rows: Iterable<Tables[Table]>,
) {
  const columns = COLUMNS[table]
  const values = columns.map((_, index) => `value ->> ${index}`)
  const statement = `INSERT INTO ${table} (${columns}) SELECT ${values} FROM json_each(?)`
  let portion: unknown[][] = []
  for (const row of rows) {
    portion.push(columns.map((column) => row[column]))
    if (portion.length < ROWS_PER_STATEMENT) continue
    await db.run(statement, JSON.stringify(portion))
    portion = []
  }
  if (portion.length) await db.run(statement, JSON.stringify(portion))
}

/** Takes an item out of a tab once it has no variant there. */
export const removeItemIfEmpty = (db: DatabaseWriter, { tag, type }: Pick<ListVariants, 'tag' | 'type'>) =>
  db.run(
    `DELETE FROM list_items WHERE tag = ?1 AND type = ?2
     AND NOT EXISTS (SELECT 1 FROM variant_items WHERE tag = ?1 AND type = ?2)`,
    tag,
    type,
  )
