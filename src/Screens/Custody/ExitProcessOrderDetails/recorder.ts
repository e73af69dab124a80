import { isUnanswered } from '@/api/errors'
import { syncOfflineItems } from '@/api/inventory'
import { addItem } from '@/api/orders'
import { rememberSession } from '@/api/session'
import { isRefusal, throwRefusal, throwUnsuccessful } from '@/api/throwRefusal'
import { newId } from '@/store/newId'
import { type ExitOrder, showsRecording } from './exitOrder'

interface Move {
  itemTag: string
  locationTag: string
  /** The same at every attempt: if only the reply was lost, the item must not be booked twice. */
  key: string
  /** False while nobody knows whether the order took the entry. */
  isOnOrder: boolean
}

/**
 * A recording is two requests: the entry on the order, then its item at that location. Once the order has the entry,
 * the property cannot be scanned again and the order may close, so a move that was left undone is kept and made up for.
 */
export function createRecorder(orderId: string, shouldFulfill: boolean) {
  // Work goes on when the screen is left, but never in the name of the next user.
  const isSameSession = rememberSession()
  const owedMoves = new Map<string, Move>()

  async function send(move: Move) {
    const { itemTag, locationTag, key } = move
    owedMoves.delete(itemTag)
    if (!isSameSession()) return
    try {
      const batch = { locationTag, items: [{ itemTag, quantity: 1 }] }
      throwUnsuccessful(await syncOfflineItems([batch], { 'idempotency-key': key }))
    } catch (error) {
      // What the service has refused it would refuse again, and the order could never be finished.
      if (!isRefusal(error)) owedMoves.set(itemTag, { ...move, isOnOrder: true })
      throw error
    }
  }

  return {
    isSameSession,
    async record(itemId: string, itemTag: string, locationTag: string) {
      if (!isSameSession()) return
      const owed = owedMoves.get(itemTag)
      const move = owed?.locationTag === locationTag ? owed : { itemTag, locationTag, key: newId(), isOnOrder: false }
      const reply = await addItem(orderId, itemId, locationTag, { shouldFulfill }).catch((error) => {
        if (isUnanswered(error)) owedMoves.set(itemTag, move)
        throw error
      })
      throwRefusal(reply)
      await send(move)
    },
    /** Throws at the first that fails again. `order`, just loaded, tells which of the entries in doubt it has taken. */
    async makeUpMoves(order?: ExitOrder) {
      for (const move of owedMoves.values())
        if (move.isOnOrder || (order && showsRecording(order, move.itemTag, move.locationTag))) await send(move)
    },
  }
}
