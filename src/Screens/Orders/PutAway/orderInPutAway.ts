import { createProduct } from '@/api/inventory'
import { getPalletContent, markPalletPutAway } from '@/api/ordersIn'
import { throwUnsuccessful } from '@/api/throwRefusal'
import { halfDonePallets } from './halfDonePallets'

export interface PutAwayLocation {
  locationId: string
  locationName: string
}

/**
 * Books what was received on a pallet into the stock, then marks the pallet as put away. After a failure between the
 * two only the mark is made up for. `status` false is a refusal, with nothing booked; `watch` is handed the booking.
 */
export async function orderInPutAway(
  palletId: string,
  { locationId, locationName }: PutAwayLocation,
  watch: <Reply>(booking: Promise<Reply>) => Promise<Reply>,
): Promise<{ status: boolean; message?: string }> {
  if (!halfDonePallets.getLocationName(palletId)) {
    const orderInData = await getPalletContent(palletId)
    if (!orderInData?.success) return { status: false, message: orderInData?.message }
    const reply = await watch(
      createProduct<typeof orderInData | null>({ inventoryId: 'orders-in', locationId, palletId, orderInData }),
    )
    if (typeof reply === 'string') return { status: false, message: reply }
    if (reply?.success === false) return { status: false, message: reply.message }
    halfDonePallets.add(palletId, locationName)
  }
  throwUnsuccessful(await markPalletPutAway(palletId))
  halfDonePallets.remove(palletId)
  return { status: true }
}
