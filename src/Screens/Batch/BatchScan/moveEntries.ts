import { book, NoReplyError } from '@/api/book'
import { createProduct, removeProduct } from '@/api/inventory'
import { moveKitsAPI } from '@/api/kits'
import { findVariantAtLocation } from '@/scanning/findVariantAtLocation'
import { forEachSideBySide } from '@/utils/sideBySide'
import { isFound, type ScanEntry } from './scanEntry'
import { getBookedFields, getVariantId, toBookedEntries } from './submission'

interface MoveRoad {
  sourceId?: string
  sourceName: string
  targetId: string
}

async function takeOut(entry: ScanEntry, { sourceId = '', sourceName }: MoveRoad) {
  const inventoryId = entry._id ?? ''
  const gs1 = getBookedFields(entry)
  const variantId = getVariantId(entry) ?? (await findVariantAtLocation(inventoryId, gs1, sourceName))?._id
  const body = { inventoryId, locationId: sourceId, quantity: entry.quantityChange, ...gs1, variantId }
  const reply = await book(removeProduct(body, true))
  return { locationId: sourceId, locationName: sourceName, gs1Fields: { ...gs1, ...reply?.gs1Fields } }
}

async function moveKit(entry: ScanEntry, { sourceId, targetId }: MoveRoad) {
  await book(
    moveKitsAPI({
      inventoryId: entry._id ?? '',
      locationId: sourceId,
      quantity: entry.quantityChange,
      serialNumber: getBookedFields(entry).serialNumber,
      newLocation: targetId,
    }),
  )
}

const asMoved = ({ isMoving, takenOut, isUnanswered, moveError, ...entry }: ScanEntry) =>
  ({ ...entry, success: true }) as ScanEntry

/** Moves one entry and gives it back as it stands then: moved, taken out only, or as it was. */
async function onMoveItemHandler(entry: ScanEntry, road: MoveRoad): Promise<ScanEntry> {
  let { takenOut, isUnanswered } = entry
  try {
    if (entry.isKit) await moveKit(entry, road)
    else {
      if (!takenOut) {
        takenOut = await takeOut(entry, road)
        isUnanswered = false
      }
      await book(
        createProduct({
          inventoryId: entry._id ?? '',
          fromLocationId: takenOut.locationId,
          locationId: road.targetId,
          quantity: entry.quantityChange,
          ...takenOut.gs1Fields,
        }),
      )
    }
    return asMoved(entry)
  } catch (error) {
    console.log('[onMoveItemHandler]', error)
    // What has left its old place must not leave it again: the next try only puts it in.
    // A doubt outlasts a refusal: the earlier call may be the very reason for it.
    return { ...entry, takenOut, isUnanswered: isUnanswered || error instanceof NoReplyError }
  }
}

/** What came in while the target was chosen may not be known yet: it stays for the next move. */
export const markMoving = (entries: ScanEntry[]) =>
  entries.map((entry) => (entry.success || !isFound(entry) ? entry : { ...entry, isMoving: true }))

/** Moves the entries that are marked so. The result says what has become of each, or of each of its parts. */
export async function moveEntries(entries: ScanEntry[], road: MoveRoad) {
  const outcomes = new Map<ScanEntry, ScanEntry[]>()
  const moving = entries.filter(({ isMoving }) => isMoving)
  await forEachSideBySide(moving, async (entry) => {
    const parts: ScanEntry[] = []
    for (const part of toBookedEntries([{ ...entry, isMoving: undefined }]))
      parts.push(await onMoveItemHandler(part, road))
    const isMoved = parts.every(({ success }) => success)
    outcomes.set(entry, isMoved ? [asMoved(entry)] : parts)
  })
  return outcomes
}
