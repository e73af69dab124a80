import { getInventoryVariants } from '@/api/items'
import type { Gs1Fields } from '@/constants'

/** An item's stock with these fields at a location; nothing when none lies there. */
export async function findVariantAtLocation(inventoryId: string, gs1Fields: Gs1Fields | undefined, location: string) {
  const filters = { ...gs1Fields, location }
  const { data } = await getInventoryVariants({ inventoryId, filters, extraParams: { exactMatch: true } })
  return data.find(({ locationName }) => locationName === location)
}
