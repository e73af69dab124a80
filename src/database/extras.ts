import type { InventoryRecord } from '@/constants'
import type { DatabaseWriter } from '@/platform/database/types'
import { inTransaction } from './DBHandler'
import type { PendingExtra } from './handleScanStockcheck'
import { findMatchingItem, isCountedAlready } from './matching'
import { countExpected, takeUnits } from './moveUnits'
import { GS1_FIELDS_DB, type ListVariants, LOADING, VARIANT_TEXTS } from './records'
import { insertRows, prepareListItem, prepareVariantItem, removeItemIfEmpty, type VariantSource } from './rows'

/** What the look-up of an extra gave. Without an item it stays an extra without id. */
export interface ExtraAnswer extends PendingExtra {
  item?: Partial<Pick<InventoryRecord, '_id' | 'name' | 'tag' | 'isAsset'>> | null
  /** the variant that a TID belongs to */
  product?: VariantSource
}

const IS_UNRESOLVED = `type = 'extra' AND inventoryId IN ('${LOADING}', '')`

async function applyAnswer(db: DatabaseWriter, { tag, tid, item, product }: ExtraAnswer) {
  // The tags read under a code wait for their own answers: only those name the units.
  const isAsked = `${IS_UNRESOLVED} AND ${tid ? 'tid = ?' : 'tid IS NULL AND tag = ?'}`
  const asked = tid ?? tag
  if (product) {
    // How many were counted, and which tag was read, is the scan's to say and not the stock's.
    const variant = prepareVariantItem(product, 'extra')
    await db.run(
      `UPDATE variant_items SET ${VARIANT_TEXTS.map((column) =>
        column === 'tid' || column === 'epc' ? `${column} = coalesce(${column}, ?)` : `${column} = ?`,
      )} WHERE ${isAsked}`,
      ...VARIANT_TEXTS.map((column) => variant[column]),
      asked,
    )
  }
  const found = prepareListItem({ ...item, inventoryId: item?._id, tag: item?.tag || tag }, 'extra')
  // An asset may have been scanned again before anybody knew that it is one.
  await db.run(
    `UPDATE variant_items SET inventoryId = ?, tag = ?, quantity = iif(?, 1, quantity) WHERE ${isAsked}`,
    found.inventoryId,
    found.tag,
    found.isAsset,
    asked,
  )
  // The tags of several items may have been read under one code: each item gets a row of its own.
  await db.run(
    `UPDATE list_items SET inventoryId = ?, name = ?, isAsset = ? WHERE ${IS_UNRESOLVED} AND tag = ?`,
    found.inventoryId,
    found.name,
    found.isAsset,
    found.tag,
  )
  await insertRows(db, 'list_items', [found])
  // The unit may have been deleted during the look-up, or counted at a location that the user has left since.
  for (const name of new Set([tag, found.tag])) await removeItemIfEmpty(db, { tag: name, type: 'extra' })
}

/** Several extras may have turned out to be of one item; the oldest row stays, and carries all their variants. */
const removeDuplicateExtraItems = (db: DatabaseWriter) =>
  db.run(`DELETE FROM list_items WHERE type = 'extra' AND tag <> ''
          AND id NOT IN (SELECT min(id) FROM list_items WHERE type = 'extra' GROUP BY tag)`)

/** Only its look-up tells that a tag is on a unit whose serial number was counted by its barcode. */
async function removeReadsOfCountedUnits(db: DatabaseWriter) {
  const reads = await db.all<ListVariants>(
    `SELECT * FROM variant_items extra WHERE type = 'extra' AND tid IS NOT NULL AND isSubmitted IS NOT TRUE AND EXISTS (
       SELECT 1 FROM variant_items v WHERE v.tag = extra.tag AND v.type IN ('complete', 'extra')
       AND v.serialNumber = extra.serialNumber AND v.tid IS NULL)`,
  )
  for (const read of reads) await takeUnits(db, read, read.quantity)
}

/** An extra that equals an expected variant in all but its TID is that unit. */
async function handleScanExtraItems(db: DatabaseWriter) {
  const isSameButForTid = GS1_FIELDS_DB.filter((column) => column !== 'tid').map((name) => `v.${name} IS extra.${name}`)
  const extras = await db.all<ListVariants>(
    `SELECT * FROM variant_items extra WHERE type = 'extra' AND EXISTS (
       SELECT 1 FROM variant_items v WHERE v.tag = extra.tag AND v.type = 'incomplete'
       AND v.inventoryId = extra.inventoryId AND ${isSameButForTid.join(' AND ')}) ORDER BY rowid`,
  )
  for (const extra of extras) {
    const expected = await findMatchingItem(db, 'incomplete', extra.tag, { ...extra, tid: undefined })
    if (!expected) continue // an earlier extra took the last unit
    await takeUnits(db, extra, extra.quantity)
    const { quantity, tid, isSubmitted } = extra
    if (!(await isCountedAlready(db, { ...expected, tid })))
      await countExpected(db, expected, { quantity, tid, isSubmitted })
  }
}

/** Gives extras their items. Rows that have one already keep it, whatever a later look-up says. */
export const resolveExtras = (answers: ExtraAnswer[], isTidMode: boolean) =>
  inTransaction(async (db) => {
    for (const answer of answers) await applyAnswer(db, answer)
    await removeDuplicateExtraItems(db)
    if (!isTidMode) return
    await removeReadsOfCountedUnits(db)
    await handleScanExtraItems(db)
  })
