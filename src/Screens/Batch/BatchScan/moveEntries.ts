import { book, NoReplyError } from '@/api/book'
import { createProduct, removeProduct } from '@/api/inventory'
import { moveKitsAPI } from '@/api/kits'
import { rememberSession } from '@/api/session'
import { findVariantAtLocation } from '@/scanning/findVariantAtLocation'
import type { Place } from '@/store/halfDone'
import { saveNow } from '@/store/saveNow'
import { forEachSideBySide } from '@/utils/sideBySide'
import { beginMove } from './moveNotes'
import { isFound, type ScanEntry } from './scanEntry'
import { getBookedFields, getVariantId, toBookedEntries } from './submission'

interface MoveRoad {
  from: Place
  to: Place
}

async function toRemoval(entry: ScanEntry, { locationId, locationName }: Place) {
  const inventoryId = entry._id ?? ''
  const gs1 = getBookedFields(entry)
  const variantId = getVariantId(entry) ?? (await findVariantAtLocation(inventoryId, gs1, locationName))?._id
  return { inventoryId, locationId, quantity: entry.quantityChange, ...gs1, variantId }
}

const moveKit = (entry: ScanEntry, { locationId }: Place, newLocation: string) =>
  moveKitsAPI({
    inventoryId: entry._id ?? '',
    locationId: locationId || undefined,
    quantity: entry.quantityChange,
    serialNumber: getBookedFields(entry).serialNumber,
    newLocation,
  })

const asMoved = ({ isMoving, takenOut, isUnanswered, moveError, moveId, movedFrom, ...entry }: ScanEntry) =>
  ({ ...entry, success: true }) as ScanEntry

/** Moves one entry and gives it back as it stands then: moved, taken out only, or as it was. */
async function onMoveItemHandler(entry: ScanEntry, road: MoveRoad): Promise<ScanEntry> {
  let { takenOut, isUnanswered } = entry
  const { movedFrom: from = road.from, movedTo: to = road.to } = entry
  const { beforeBooking, end } = beginMove(entry, from, to)
  try {
    if (entry.isKit) {
      await beforeBooking({})
      await book(moveKit(entry, from, to.locationId))
    } else {
      if (!takenOut) {
        const removal = await toRemoval(entry, from)
        await beforeBooking({})
        const reply = await book(removeProduct(removal, true))
        takenOut = { ...from, gs1Fields: { ...getBookedFields(entry), ...reply?.gs1Fields } }
        isUnanswered = false
      }
      await beforeBooking({ takenOut })
      await book(
        createProduct({
          inventoryId: entry._id ?? '',
          fromLocationId: takenOut.locationId,
          locationId: to.locationId,
          quantity: entry.quantityChange,
          ...takenOut.gs1Fields,
        }),
      )
    }
    return end(asMoved(entry))
  } catch (error) {
    console.log('[onMoveItemHandler]', error)
    // What has left its old place must not leave it again: the next try only puts it in.
    // A doubt outlasts a refusal: the earlier call may be the very reason for it.
    return end({ ...entry, takenOut, isUnanswered: isUnanswered || error instanceof NoReplyError })
  }
}

/** What came in while the target was chosen may not be known yet: it stays for the next move. */
export const markMoving = (entries: ScanEntry[]) =>
  entries.map((entry) => (entry.success || !isFound(entry) ? entry : { ...entry, isMoving: true }))

/** Moves the entries that are marked so. The result says what has become of each, or of each of its parts. */
export async function moveEntries(entries: ScanEntry[], road: MoveRoad) {
  const outcomes = new Map<ScanEntry, ScanEntry[]>()
  const moving = entries.filter(({ isMoving }) => isMoving)
  const isSameSession = rememberSession()
  await forEachSideBySide(moving, async (entry) => {
    const parts: ScanEntry[] = []
    for (const part of toBookedEntries([{ ...entry, isMoving: undefined }]))
      parts.push(isSameSession() ? await onMoveItemHandler(part, road) : part)
    const isMoved = parts.every(({ success }) => success)
    outcomes.set(entry, isMoved ? [asMoved(entry)] : parts)
  })
  // Once for all: what is told as moved must not stand open at the next start, and the goods needn't wait for each other.
  await saveNow('halfDone')
  return outcomes
}
