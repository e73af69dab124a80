import { DEFAULT_LOCATION_NAME, type Gs1Fields } from '@/constants'
import { formatGs1Dates } from '@/utils/formatGs1Dates'
import { firstUnit, isTagged, type ScanEntry } from './scanEntry'

/** The entries still to be booked. A quantity that was lowered takes the latest scans away. */
const setInventoryProductsBasedOnQuantityChange = (entries: ScanEntry[]): ScanEntry[] =>
  entries
    .filter(({ success }) => !success)
    .map((entry) =>
      entry.items.length > entry.quantityChange
        ? { ...entry, items: entry.items.slice(0, entry.quantityChange) }
        : entry,
    )

/**
 * Units with RFID tags of their own go out one by one, since each is another piece of stock; the rest of the entry
 * stays together. Only the part with the entry's first unit keeps the variant that was identified for it.
 */
function splitTaggedUnits(entry: ScanEntry): ScanEntry[] {
  const tagged = entry.items.filter(isTagged)
  if (!tagged.length || entry.quantityChange === 1) return [entry]
  const first = firstUnit(entry)
  const toPart = (unit: Gs1Fields, quantityChange: number): ScanEntry => ({
    ...entry,
    items: [unit],
    quantityChange,
    ...(unit !== first && { variantData: undefined, variantId: undefined }),
  })
  const parts = tagged.map((unit) => toPart(unit, 1))
  const untagged = entry.quantityChange - tagged.length
  if (!untagged) return parts
  const { epc, tid, ...shared } = first
  return [...parts, toPart(isTagged(first) ? shared : first, untagged)]
}

export const toBookedEntries = (entries: ScanEntry[]) =>
  setInventoryProductsBasedOnQuantityChange(entries).flatMap(splitTaggedUnits)

/** The GS1 fields that are booked with an entry. */
export const getBookedFields = (entry: ScanEntry): Gs1Fields => (entry.isUniqueItems ? { ...firstUnit(entry) } : {})

/** The variant that the user picked, else the one that the scan named. */
export const getVariantId = ({ variantId, variantData }: ScanEntry) => variantId || variantData?._id || undefined

interface Booking {
  locationName: string
  locationId?: string
  productData?: object
}

export const toGoodsInTask = (
  entries: ScanEntry[],
  { locationName, locationId, productData, isKitTopUpEnabled }: Booking & { isKitTopUpEnabled?: boolean },
) => ({
  processName: 'goods-in',
  dataToSend: {
    locationTag: locationName || DEFAULT_LOCATION_NAME,
    locationId,
    items: entries.map((entry) => ({
      itemTag: entry.tag,
      quantity: entry.quantityChange,
      time: new Date().toISOString(),
      ...formatGs1Dates(getBookedFields(entry)),
      ...productData,
      kitForController: (entry.isKit && isKitTopUpEnabled) || undefined,
    })),
  },
})

export const toGoodsOutTask = (
  entries: ScanEntry[],
  { locationName, locationId, productData, batchId, openedAt }: Booking & { batchId: string; openedAt: Date },
) => ({
  processName: 'goods-out',
  dataToSend: {
    locationTag: locationName || DEFAULT_LOCATION_NAME,
    locationId,
    items: entries.map((entry) => ({
      inventoryId: entry._id,
      quantity: entry.quantityChange,
      variantId: getVariantId(entry),
      locationId,
      batchId,
      batchDateTime: openedAt.toISOString(),
      ...formatGs1Dates(getBookedFields(entry)),
      ...productData,
    })),
  },
})
