import type { Gs1Fields } from '@/constants'
import type { DatabaseWriter } from '@/platform/database/types'
import { sanitizeTID } from '@/scanning/codes/sanitizeTID'
import { formatGs1Dates } from '@/utils/formatGs1Dates'
import { inTransaction } from './DBHandler'
import {
  findMatchingCompleteItem,
  findMatchingExtraItem,
  findMatchingIncompleteItem,
  isCountedAlready,
  isUnique,
} from './matching'
import { addUnits, countExpected } from './moveUnits'
import { LOADING, type UnitFields } from './records'

interface JobScan {
  tag: string
  parsedGs1Fields?: Gs1Fields
}

/** The tag of an extra whose item has yet to be looked up. */
export type PendingExtra = string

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

/** Counts the scans in their order, all of them or none. Gives the extras to look up. */
export const handleScanStockcheck = (scans: JobScan[], isTidMode: boolean) =>
  inTransaction(async (db) => {
    const pending = new Set<PendingExtra>()
    for (const scan of scans) {
      if (await countUnit(db, scan.tag, toUnitFields(scan, isTidMode))) pending.add(scan.tag)
    }
    return [...pending]
  })
