import type { FlowStockCheckEntries } from '@/api/flows'
import type { FlowStockCheckEntryGroup } from '@/constants'
import type { DatabaseWriter } from '@/platform/database/types'
import { sanitizeTID } from '@/scanning/codes/sanitizeTID'
import { inTransaction } from './DBHandler'
import { findMatchingIncompleteItem, findProduct } from './matching'
import { addUnits, countExpected } from './moveUnits'
import { type FlowTypeStockCheckEnteries, GS1_FIELDS_DB, type UnitFields } from './records'
import { insertRows, newRowId } from './rows'

function* toEntryRows(groups: FlowStockCheckEntryGroup[]) {
  for (const { inventoryDetails, entries } of groups) {
    for (const { productDetails, ...entry } of entries ?? []) {
      // What an entry leaves out is stored as null.
      yield {
        ...productDetails,
        ...entry,
        id: newRowId(),
        name: inventoryDetails?.name ?? '',
        tag: inventoryDetails?.tag ?? '',
        inventoryId: entry.inventoryId ?? '',
        tid: sanitizeTID(productDetails?.tid),
      } as FlowTypeStockCheckEnteries
    }
  }
}

/** Replaces the stored entries by what the service has recorded for the job, at all its locations. */
export const saveEnteries = (recorded?: Partial<FlowStockCheckEntries>) =>
  inTransaction(async (db) => {
    await db.run('DELETE FROM flow_type_enteries_items')
    await insertRows(db, 'flow_type_enteries_items', toEntryRows(recorded?.content ?? []))
  })

/** The values that a stored unit has, as a scan of it would give them. */
export function toScannedFields(unit: UnitFields, isTidMode: boolean): UnitFields {
  const columns = GS1_FIELDS_DB.filter((column) => unit[column] && (isTidMode || column !== 'tid'))
  return Object.fromEntries(columns.map((column) => [column, unit[column]]))
}

async function replayEntry(db: DatabaseWriter, entry: FlowTypeStockCheckEnteries, isTidMode: boolean) {
  // An entry names the variant it was counted against. That one is among the completed after a count beyond it.
  const named =
    entry.productId && ((await findProduct(db, 'incomplete', entry)) ?? (await findProduct(db, 'complete', entry)))
  const match = named || (await findMatchingIncompleteItem(db, entry.tag, toScannedFields(entry, isTidMode)))
  if (!match) return addUnits(db, 'extra', { ...entry, inventoryDetails: JSON.stringify(entry), isSubmitted: 1 })
  const counted = { quantity: entry.quantity, tid: entry.tid ?? match.tid, isSubmitted: 1 as const }
  return match.type === 'incomplete'
    ? countExpected(db, match, counted)
    : addUnits(db, 'complete', { ...match, ...counted })
}

export async function replayEntries(db: DatabaseWriter, locationBarCode: string, isTidMode: boolean) {
  const entries = await db.all<FlowTypeStockCheckEnteries>(
    'SELECT * FROM flow_type_enteries_items WHERE toLocationBarCode = ? ORDER BY rowid',
    locationBarCode,
  )
  for (const entry of entries) await replayEntry(db, entry, isTidMode)
}

/** Lays the recorded entries of a location over its expected stock, as counted and sent. */
export const filterAlreadyCompletedItems = (locationBarCode: string, isTidMode: boolean) =>
  inTransaction((db) => replayEntries(db, locationBarCode, isTidMode))
