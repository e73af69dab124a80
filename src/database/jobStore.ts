/*
 * Fills the job tables with the expected stock of a location and hands out what was counted there.
 * The nested groups become item rows, variant rows and alternative TIDs: items and variants meet
 * by tag and type, alternative TIDs point to their variant by its id. Counted units leave in one
 * transaction that first reads the unsent rows, then copies them to the recorded entries and flags
 * them. Reading, copying and flagging share one condition, so their order matters.
 */
import type { FlowStockCheckLocationGroups } from '@/api/flows'
import type { FlowStockCheckInventoryGroup, FlowStockCheckSubmitItem } from '@/constants'
import type { DatabaseReader, DatabaseWriter } from '@/platform/database/types'
import { sanitizeTID } from '@/scanning/codes/sanitizeTID'
import { inTransaction } from './DBHandler'
import {
  COLUMNS,
  GS1_FIELDS_DB,
  type ListItems,
  type ListVariantAvailableIds,
  type ListVariants,
  LOADING,
} from './records'
import { insertRows, newRowId, prepareListItem, prepareVariantItem, removeItemIfEmpty } from './rows'

function* toItemRows(groups: FlowStockCheckInventoryGroup[]) {
  for (const { inventoryId, inventoryDetails: details } of groups) {
    const { tag, name, isAsset, type: inventoryFieldType } = details
    const inventoryDetails = JSON.stringify(details)
    yield prepareListItem({ inventoryId, tag, name, isAsset, inventoryFieldType, inventoryDetails }, 'incomplete')
  }
}

/** The alternative TIDs of the variants are gathered in `availableIds` on the way. */
function* toVariantRows(groups: FlowStockCheckInventoryGroup[], availableIds: ListVariantAvailableIds[]) {
  for (const { inventoryId: itemId, inventoryDetails, stockCheckItems } of groups) {
    const { tag, type: inventoryFieldType } = inventoryDetails
    for (const { inventoryId = itemId, inventoryItem, quantity, itemDetails, productDetails } of stockCheckItems ??
      []) {
      // Later spreads win: the fields of the item override those of the product, and the ones
      // named last override both.
      const source = { ...productDetails, ...itemDetails, inventoryId, quantity, tag, inventoryFieldType }
      const variant = prepareVariantItem(source, 'incomplete')
      // The variant is prepared first because these rows need its id. A TID that cannot be read is
      // stored as empty text, which no scan finds, since the look-up only runs with a TID.
      for (const tid of itemDetails?.availableIds ?? []) {
        availableIds.push({
          id: newRowId(),
          tag: variant.tag,
          inventoryId: inventoryItem ?? '',
          variantId: variant.id,
          tid: sanitizeTID(tid) ?? '',
          type: 'incomplete',
        })
      }
      yield variant
    }
  }
}

export type ExpectedStock = Partial<FlowStockCheckLocationGroups> | undefined

export async function storeExpectedStock(db: DatabaseWriter, job: ExpectedStock) {
  const groups = job?.inventoryGroups ?? []
  const availableIds: ListVariantAvailableIds[] = []
  // The recorded entries stay, so that they can be replayed over the new stock.
  await db.exec('DELETE FROM list_items; DELETE FROM variant_items; DELETE FROM variant_available_ids;')
  await insertRows(db, 'list_items', toItemRows(groups))
  // The generator fills availableIds only while this insert consumes it, so the alternative TIDs
  // must be written afterwards.
  await insertRows(db, 'variant_items', toVariantRows(groups, availableIds))
  await insertRows(db, 'variant_available_ids', availableIds)
}

/** Replaces the job tables by the expected stock of one location; without any, it only empties them. */
export const saveStockCheckJob = (job?: ExpectedStock) => inTransaction((db) => storeExpectedStock(db, job))

/**
 * Takes an item out of its tab, with all its variants, and gives them. The expected units that they used up stay away.
 */
export const removeItem = ({ tag, type }: Pick<ListItems, 'tag' | 'type'>) =>
  inTransaction(async (db) => {
    // Read before the delete, as the caller gets these rows back.
    const removed = await db.all<ListVariants>('SELECT * FROM variant_items WHERE tag = ? AND type = ?', tag, type)
    await db.run('DELETE FROM variant_items WHERE tag = ? AND type = ?', tag, type)
    await removeItemIfEmpty(db, { tag, type })
    return removed
  })

export const removeVariant = (variant: Pick<ListVariants, 'id' | 'tag' | 'type'>) =>
  inTransaction(async (db) => {
    // The item's row stays as long as another variant shares its tag and type.
    await db.run('DELETE FROM variant_items WHERE id = ?', variant.id)
    await removeItemIfEmpty(db, variant)
  })

/**
 * IS NOT TRUE also covers null, which is how an unsent row is stored; a comparison with 0 would
 * miss it.
 */
const IS_UNSENT = `type IN ('complete', 'extra') AND isSubmitted IS NOT TRUE`

export const getUnsentVariants = (db: DatabaseReader) =>
  db.all<ListVariants>(`SELECT * FROM variant_items WHERE ${IS_UNSENT} ORDER BY rowid`)

async function getVariantForSubmit(db: DatabaseReader, locationBarCode: string) {
  const rows = await db.all<Pick<ListVariants, 'tag' | 'quantity'> & { inventoryId: string | null }>(
    `SELECT nullif(nullif(inventoryId, ?), '') AS inventoryId, tag, productId AS _id, quantity, ${GS1_FIELDS_DB}
     FROM variant_items WHERE ${IS_UNSENT} ORDER BY 1, rowid`,
    LOADING,
  )
  // Both 'loading' and the empty text arrive here as null. Such a unit is sent without a tag in
  // its product, and only productBarCode carries it.
  return rows.map((row) => {
    const { tag, ...withoutTag } = row
    return { product: row.inventoryId ? row : withoutTag, locationBarCode, productBarCode: tag }
  }) as FlowStockCheckSubmitItem[]
}

/** They join the recorded entries too: should the location be loaded again on this visit, they show as counted. */
async function markAsSubmitted(db: DatabaseWriter, locationBarCode: string) {
  // The id is among the shared columns, so an entry gets the id of its variant. The inventory id
  // is left out because it is written separately, with 'loading' turned into the empty text.
  const shared = COLUMNS.flow_type_enteries_items.filter(
    (column) => column !== 'inventoryId' && (COLUMNS.variant_items as string[]).includes(column),
  )
  await db.run(
    `INSERT INTO flow_type_enteries_items (${shared}, toLocationBarCode, inventoryId, name)
     SELECT ${shared}, ?, replace(inventoryId, ?, ''),
       coalesce((SELECT name FROM list_items WHERE tag = v.tag AND type = v.type), '')
     FROM variant_items v WHERE ${IS_UNSENT} ORDER BY rowid`,
    locationBarCode,
    LOADING,
  )
  // Must follow the copy: once flagged, the rows no longer meet the condition.
  await db.run(`UPDATE variant_items SET isSubmitted = TRUE WHERE ${IS_UNSENT}`)
}

/** The counted units that are not yet sent. From now on they count as sent: the caller must hand them over. */
export const takeUnsentUnits = (locationBarCode: string) =>
  inTransaction(async (db) => {
    const items = await getVariantForSubmit(db, locationBarCode)
    await markAsSubmitted(db, locationBarCode)
    return items
  })
