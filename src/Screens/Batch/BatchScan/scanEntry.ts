import type { Gs1Fields, InventoryRecord, Variant } from '@/constants'
import { isSameItemCheck } from '@/scanning/itemIdentity'
import type { Place } from '@/store/halfDone'

/** One line of the scan list: a scanned tag with one set of GS1 fields. It is never changed in place. */
export interface ScanEntry {
  tag: string
  /** The GS1 fields of each scan, in order; the first stand for the entry. */
  items: Gs1Fields[]
  /** The units to book, which a typed quantity or a box makes differ from the number of scans. */
  quantityChange: number
  /** Some scan brought GS1 fields: they are booked with the units. */
  isUniqueItems: boolean
  scanTime: string
  /** It was looked up, with or without success. */
  isFetched: boolean
  notFound?: boolean
  notFoundError?: string
  /** Nobody could say whether the item exists: the request failed. */
  isLookupFailed?: boolean
  /** Null: the item has no such variant. Absent: nobody asked. */
  variantData?: Variant | null
  variantError?: string
  /** The variant that the user picked, or that lies at the location. */
  variantId?: string
  /** The stock known. */
  quantity?: number
  /** Moved to its new location. */
  success?: boolean
  /** Under way to its new location. */
  isMoving?: boolean
  /** Taken out for a move and not put in yet: where it lay, and what it is there. */
  takenOut?: { locationId: string; locationName: string; gs1Fields: Gs1Fields }
  /** A call of its move got no reply: the service may have booked it, and would book it again. */
  isUnanswered?: boolean
  /** Its move is noted on the device under this id. */
  moveId?: string
  /** The place that an unfinished move began to take it from; it is not looked for elsewhere. */
  movedFrom?: Place
  /** Left by an earlier list, on its way to this place: it still goes there, whatever target this list has. */
  movedTo?: Place
  /** Why its last move did not work. */
  moveError?: string

  // Of the inventory item, with whatever else the tenant keeps there
  _id?: string
  name?: string
  photo?: InventoryRecord['photo']
  isAsset?: boolean
  isKit?: boolean
  unitName?: string
  secondaryUnitName?: string
  defaultQuantity?: number
  defaultSecondaryQuantity?: number
  mandatoryFields?: InventoryRecord['mandatoryFields']
  '_tolerance(days)'?: number
  [field: string]: unknown
}

export const firstUnit = ({ items }: Pick<ScanEntry, 'items'>): Gs1Fields => items[0] ?? {}

/** It carries an RFID tag of its own. */
export const isTagged = ({ epc, tid }: Gs1Fields) => !!epc || !!tid

/** No move has touched it: further scans and corrections count on it. */
export const isOpen = ({ success, isMoving, movedFrom }: ScanEntry) => !success && !isMoving && !movedFrom

export const isFound = ({ isFetched, notFound }: ScanEntry) => isFetched && !notFound

export const isUnidentified = ({ isFetched, notFound }: ScanEntry) => !isFetched && !notFound

/** It has left its old place and surely not arrived at a new one. */
export const isHalfMoved = ({ takenOut, isUnanswered }: ScanEntry) => !!takenOut && !isUnanswered

/** The stock would lack it: it stays listed. Of what an earlier list has left, the stock may have been put right since. */
export const isKept = (entry: ScanEntry) => isHalfMoved(entry) && !entry.movedTo

/** Its move has begun and may not have come to its end. */
export const isLooseEnd = ({ takenOut, isUnanswered, success }: ScanEntry) => !success && !!(takenOut || isUnanswered)

/** Whether a scan belongs to the entry: the same unit, or one more of the same batch. */
export const isScanOf = (entry: ScanEntry, tag: string, gs1: Gs1Fields) =>
  isOpen(entry) && isSameItemCheck(entry, tag, gs1)
