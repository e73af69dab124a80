import { getInventoryVariants } from '@/api/items'
import { throwRefusal } from '@/api/throwRefusal'
import type { Gs1Fields } from '@/constants'

/** An item's stock with these fields at a location; nothing when none lies there. An answer without a list throws. */
export async function findVariantAtLocation(inventoryId: string, gs1Fields: Gs1Fields | undefined, location: string) {
  const filters = { ...gs1Fields, location }
  const reply = await getInventoryVariants({ inventoryId, filters, extraParams: { exactMatch: true } })
  throwRefusal(reply)
  if (!reply?.data) throw new Error()
  return reply.data.find(({ locationName }) => locationName === location)
}
