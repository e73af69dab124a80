import type { DatabaseReader } from '@/platform/database/types'
import { GS1_FIELDS_DB, type ListItems, type ListRowType, type ListVariants, type UnitFields } from './records'

/** A variant row with what its item's row knows. */
export type Match = ListVariants &
  Pick<ListItems, 'name' | 'isAsset' | 'inventoryDetails'> & {
    /** the alternative TID through which it was found */
    availableTid?: string
  }

const MATCH = 'v.*, item.name, item.isAsset, item.inventoryDetails'
const VARIANTS = 'variant_items v CROSS JOIN list_items item ON item.tag = v.tag AND item.type = v.type'

/** One condition for each identifying field that is given: a scan without any fits every variant of its item. */
export function isSameVariantQueryInDB(fields: UnitFields) {
  const columns = GS1_FIELDS_DB.filter((column) => fields[column] !== undefined)
  return {
    conditions: columns.map((column) => ` AND v.${column} IS ?`).join(''),
    values: columns.map((column) => fields[column] || null),
  }
}

/** The first variant of a tab that a unit fits. A unit that is given with a TID is known by that alone. */
export function findMatchingItem(db: DatabaseReader, type: ListRowType, tag: string, fields: UnitFields) {
  const first = (where: string, ...values: (string | null)[]) =>
    db.first<Match>(
      `SELECT ${MATCH} FROM ${VARIANTS} WHERE v.type = ? AND ${where} ORDER BY v.rowid LIMIT 1`,
      type,
      ...values,
    )
  if (fields.tid) return first('v.tid = ?', fields.tid)
  const { conditions, values } = isSameVariantQueryInDB(fields)
  return first(`v.tag = ?${conditions}`, tag, ...values)
}

/** The expected variant that a unit fits, by its own TID or one of the alternatives too. */
export async function findMatchingIncompleteItem(db: DatabaseReader, tag: string, fields: UnitFields) {
  const match = await findMatchingItem(db, 'incomplete', tag, fields)
  if (match || !fields.tid) return match
  return db.first<Match>(
    `SELECT ${MATCH}, available.tid AS availableTid FROM variant_available_ids available CROSS JOIN ${VARIANTS}
     WHERE available.tid = ? AND v.id = available.variantId ORDER BY available.rowid LIMIT 1`,
    fields.tid,
  )
}

export const findMatchingCompleteItem = (db: DatabaseReader, tag: string, fields: UnitFields) =>
  findMatchingItem(db, 'complete', tag, fields)

export const findMatchingExtraItem = (db: DatabaseReader, tag: string, fields: UnitFields) =>
  findMatchingItem(db, 'extra', tag, fields)

/** The variant of a tab that has this id on the server; of several, the one that is the very unit. */
export const findProduct = (
  db: DatabaseReader,
  type: ListRowType,
  { productId, tag, tid, serialNumber }: Pick<ListVariants, 'productId' | 'tag' | 'tid' | 'serialNumber'>,
) =>
  db.first<Match>(
    `SELECT ${MATCH} FROM ${VARIANTS} WHERE v.productId = ? AND v.tag = ? AND v.type = ?
     ORDER BY v.tid IS ? DESC, v.serialNumber IS ? DESC, v.rowid LIMIT 1`,
    productId,
    tag,
    type,
    tid,
    serialNumber,
  )

type Unit = UnitFields & { tag: string; isAsset?: number | null }

/** Such a unit exists once, and is never counted twice. */
export const isUnique = ({ isAsset, serialNumber, tid }: Unit) => !!(isAsset || serialNumber || tid)

/** Whether the unit is unique and counted already: as expected or as an extra, sent or not. */
export async function isCountedAlready(db: DatabaseReader, unit: Unit) {
  if (!isUnique(unit)) return false
  const counted = `SELECT 1 FROM variant_items v WHERE v.type IN ('complete', 'extra')`
  if (unit.tid) return !!(await db.first(`${counted} AND v.tid = ? LIMIT 1`, unit.tid))
  const { conditions, values } = isSameVariantQueryInDB(unit.serialNumber ? { serialNumber: unit.serialNumber } : unit)
  return !!(await db.first(`${counted} AND v.tag = ?${conditions} LIMIT 1`, unit.tag, ...values))
}
