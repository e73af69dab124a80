import type { Gs1Fields } from '@/constants'
import type { DatabaseWriter } from '@/platform/database/types'
import { sanitizeTID } from '@/scanning/codes/sanitizeTID'
import { formatGs1Dates } from '@/utils/formatGs1Dates'
import { inTransaction } from './DBHandler'
import { type ExpectedStock, getUnsentVariants, storeExpectedStock } from './jobStore'
import {
  findMatchingCompleteItem,
  findMatchingExtraItem,
  findMatchingIncompleteItem,
  isCountedAlready,
  isUnique,
} from './matching'
import { addUnits, countExpected } from './moveUnits'
import { replayEntries, toScannedFields } from './recordedEntries'
import { LOADING, type UnitFields } from './records'

interface JobScan {
  tag: string
  parsedGs1Fields?: Gs1Fields
}

/** An extra whose item has yet to be looked up: the one unit with this TID, or all that carry the tag. */
export interface PendingExtra {
  tag: string
  tid?: string
}

/** The scan's own fields stay as they are: the RFID list still holds them. */
const toUnitFields = ({ parsedGs1Fields = {} }: JobScan, isTidMode: boolean): UnitFields => ({
  ...formatGs1Dates(parsedGs1Fields),
  tid: (isTidMode && sanitizeTID(parsedGs1Fields.tid)) || undefined,
})

/** Counts one unit; true when it is a new extra. */
async function countUnit(db: DatabaseWriter, tag: string, fields: UnitFields) {
  const expected = await findMatchingIncompleteItem(db, tag, fields)
  if (expected) {
    const tid = expected.tid ?? expected.availableTid ?? null
    if (await isCountedAlready(db, { ...expected, tid })) return false
    await countExpected(db, expected, { quantity: 1, tid, isSubmitted: null })
    return false
  }
  if (await isCountedAlready(db, { ...fields, tag })) return false
  const counted = (await findMatchingCompleteItem(db, tag, fields)) ?? (await findMatchingExtraItem(db, tag, fields))
  if (counted) {
    if (!isUnique(counted)) await addUnits(db, counted.type, { ...counted, quantity: 1, isSubmitted: null })
    return false
  }
  await addUnits(db, 'extra', { ...fields, tag, quantity: 1, inventoryId: LOADING })
  return true
}

async function countUnits(db: DatabaseWriter, units: { tag: string; fields: UnitFields; quantity?: number }[]) {
  const pending = new Map<string, PendingExtra>()
  for (const { tag, fields, quantity = 1 } of units) {
    const { tid } = fields
    for (let count = 0; count < quantity; count++) {
      if (await countUnit(db, tag, fields)) pending.set(tid ?? tag, tid ? { tag, tid } : { tag })
    }
  }
  return [...pending.values()]
}

/** Counts the scans in their order, all of them or none. Gives the extras to look up. */
export const handleScanStockcheck = (scans: JobScan[], isTidMode: boolean) =>
  inTransaction((db) =>
    countUnits(
      db,
      scans.map((scan) => ({ tag: scan.tag, fields: toUnitFields(scan, isTidMode) })),
    ),
  )

/**
 * Lays a location out anew, for a load that is tried again: its expected stock, what is recorded there, and over both
 * what was counted meanwhile. Gives the extras to look up.
 */
export const recountAgainst = (expected: ExpectedStock, locationBarCode: string, isTidMode: boolean) =>
  inTransaction(async (db) => {
    const counted = await getUnsentVariants(db)
    await storeExpectedStock(db, expected)
    await replayEntries(db, locationBarCode, isTidMode)
    return countUnits(
      db,
      counted.map((row) => ({ tag: row.tag, quantity: row.quantity, fields: toScannedFields(row, isTidMode) })),
    )
  })
