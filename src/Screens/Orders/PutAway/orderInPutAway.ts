import { isUnanswered } from '@/api/errors'
import { createProduct } from '@/api/inventory'
import { throwUnsuccessful } from '@/api/throwRefusal'
import { globalIntl, repeatMessages } from '@/i18n'
import { getPalletContent, markPalletPutAway } from '@/Screens/Orders/ordersInApi'
import { store } from '@/store'
import { getPalletKey, noteHalfDone, selectUnfinishedPutAway, type UnfinishedPutAway } from '@/store/halfDone'
import { messages } from './messages'

export interface PutAwayLocation {
  locationId: string
  locationName: string
}

/** `status` false is a refusal, with nothing booked. */
type Outcome = { status: boolean; message?: string }

/** A put-away goes on when its screen is left, and the pallet can be scanned again meanwhile. */
const runningKeys = new Set<string>()

/**
 * Books what was received on a pallet into the stock, then marks the pallet as put away. After a failure between the
 * two only the mark is made up for.
 */
export async function orderInPutAway(palletId: string, location: PutAwayLocation): Promise<Outcome> {
  // Taken now: the session may end before the put-away does.
  const key = getPalletKey(store.getState(), palletId)
  const before = selectUnfinishedPutAway(store.getState(), palletId)
  if (runningKeys.has(key)) throw new Error(globalIntl.formatMessage(messages.stillRunning))

  const remember = (step?: UnfinishedPutAway) => store.dispatch(noteHalfDone({ kind: 'putAways', key, step }))

  async function bookGoods({ locationId, locationName }: PutAwayLocation): Promise<Outcome> {
    const orderInData = await getPalletContent(palletId)
    if (!orderInData?.success) return { status: false, message: orderInData?.message }
    await remember({ locationName, isBooked: false })
    const body = { inventoryId: 'orders-in', locationId, palletId, orderInData }
    const reply = await createProduct<typeof orderInData | null>(body).catch(async (error) => {
      if (isUnanswered(error)) throw new Error(globalIntl.formatMessage(repeatMessages.unanswered))
      await remember(before)
      throw error
    })
    const outcome = typeof reply === 'string' ? { success: false, message: reply } : reply
    const status = outcome?.success !== false
    // A refused repeat leaves the first try in doubt.
    await remember(status ? { locationName, isBooked: true } : before)
    return { status, message: outcome?.message }
  }

  runningKeys.add(key)
  try {
    const booking = before?.isBooked ? { status: true } : await bookGoods(location)
    if (!booking.status) return booking
    throwUnsuccessful(await markPalletPutAway(palletId))
    await remember()
    return { status: true }
  } finally {
    runningKeys.delete(key)
  }
}
