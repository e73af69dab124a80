/*
 * Moves units between the tabs by changing variant rows, and keeps the item rows in step: an item
 * appears in a tab with its first variant and goes with its last. Counting an expected unit takes
 * it from its row and adds it to the completed tab.
 */
import type { DatabaseWriter } from '@/platform/database/types'
import { isSameVariantQueryInDB, isUnique, type Match } from './matching'
import type { ListRowType, ListVariants } from './records'
import {
  type ItemSource,
  insertRows,
  prepareListItem,
  prepareVariantItem,
  removeItemIfEmpty,
  type VariantSource,
} from './rows'

/**
 * A prepared variant has null for each missing field, so those are compared too: a unit without a
 * batch number does not join a row that has one.
 */
async function raiseUnsentRow(db: DatabaseWriter, variant: ListVariants) {
  const { conditions, values } = isSameVariantQueryInDB(variant)
  const { changes } = await db.run(
    `UPDATE variant_items SET quantity = quantity + ? WHERE id = (
       SELECT id FROM variant_items v
       WHERE tag = ? AND type = ? AND productId IS ? AND isSubmitted IS NOT TRUE${conditions} LIMIT 1)`,
    variant.quantity,
    variant.tag,
    variant.type,
    variant.productId,
    ...values,
  )
  return changes > 0
}

/** Puts units into a tab, under their own variant. Sent and unsent units never share a row. */
export async function addUnits(db: DatabaseWriter, type: ListRowType, units: ItemSource & VariantSource) {
  const variant = prepareVariantItem(units, type)
  // Three unsent units and one more alike become one row of 4. A unique or sent unit gets a new
  // row.
  if (!variant.isSubmitted && !isUnique(variant) && (await raiseUnsentRow(db, variant))) return
  await insertRows(db, 'variant_items', [variant])
  const item = prepareListItem(units, type)
  await db.run(
    `INSERT INTO list_items (id, tag, type, inventoryId, name, isAsset, inventoryDetails, inventoryFieldType)
     SELECT ?1, ?2, ?3, ?4, ?5, ?6, ?7, ?8 WHERE NOT EXISTS (SELECT 1 FROM list_items WHERE tag = ?2 AND type = ?3)`,
    item.id,
    item.tag,
    item.type,
    item.inventoryId,
    item.name,
    item.isAsset,
    item.inventoryDetails,
    item.inventoryFieldType,
  )
}

/** The last unit takes the variant with it, and the last variant its item. */
export async function takeUnits(db: DatabaseWriter, variant: ListVariants, quantity: number) {
  // The quantity compared is the one in the given object, so it must be freshly read. Taking 2 of
  // 5 leaves 3; taking 5 deletes the row.
  if (variant.quantity > quantity) {
    await db.run('UPDATE variant_items SET quantity = quantity - ? WHERE id = ?', quantity, variant.id)
    return
  }
  await db.run('DELETE FROM variant_items WHERE id = ?', variant.id)
  await removeItemIfEmpty(db, variant)
}

/** Moves units of an expected variant to the completed tab. */
export async function countExpected(
  db: DatabaseWriter,
  expected: Match,
  counted: Pick<ListVariants, 'quantity' | 'tid' | 'isSubmitted'>,
) {
  // An alternative TID stands for one unit only, so it is used up here. The variant's own TID
  // gives false and deletes nothing.
  const usedTid = expected.availableTid ?? (counted.tid !== expected.tid && counted.tid)
  if (usedTid) await db.run('DELETE FROM variant_available_ids WHERE tid = ? AND variantId = ?', usedTid, expected.id)
  await takeUnits(db, expected, counted.quantity)
  await addUnits(db, 'complete', { ...expected, ...counted })
}
