import type { InventoryRecord } from '@/constants'

const loadTimes = new WeakMap<InventoryRecord, number>()

/**
 * Where the inventory service has an item's photo. A new photo lies under the address of the old one, so each loaded
 * record gets an address of its own; a row that scrolls back into view keeps it.
 */
export function getPhotoPath(item?: InventoryRecord) {
  if (!item?.photo) return undefined
  if (!loadTimes.has(item)) loadTimes.set(item, Date.now())
  return `${item.photo.uri || item.photo.url || `/inventory/photo/${item._id}`}?date=${loadTimes.get(item)}`
}
