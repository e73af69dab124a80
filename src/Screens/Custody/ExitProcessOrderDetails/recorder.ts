import { getErrorText, isUnanswered } from '@/api/errors'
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

/** Property whose place in the inventory stays wrong, since its move will not be tried again. */
export class MovesGivenUp extends Error {
  constructor(
    readonly moves: Pick<Move, 'itemTag' | 'locationTag'>[],
    reason?: unknown,
  ) {
    super(getErrorText(reason))
  }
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
    if (!isSameSession()) throw new MovesGivenUp([move])
    try {
      const batch = { locationTag, items: [{ itemTag, quantity: 1 }] }
      throwUnsuccessful(await syncOfflineItems([batch], { 'idempotency-key': key }))
    } catch (error) {
      // What the service has refused it would refuse again, and the order could never be finished.
      if (isRefusal(error)) throw new MovesGivenUp([move], error)
      owedMoves.set(itemTag, { ...move, isOnOrder: true })
      throw error
    }
  }

  /** `order`, just loaded, tells which of the entries in doubt it has taken. */
  const isDue = ({ isOnOrder, itemTag, locationTag }: Move, order?: ExitOrder) =>
    isOnOrder || (!!order && showsRecording(order, itemTag, locationTag))

  return {
    isSameSession,
    owesMoves: () => owedMoves.size > 0,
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
    /** Throws at the first that fails again. */
    async makeUpMoves(order?: ExitOrder) {
      for (const move of owedMoves.values()) if (isDue(move, order)) await send(move)
    },
    /** Forgets all moves. What to tell the user, if the inventory lacks any; without an order, those in doubt count too. */
    giveUpMoves(order?: ExitOrder, reason?: unknown) {
      const earlier = reason instanceof MovesGivenUp ? reason.moves : []
      const moves = [...earlier, ...[...owedMoves.values()].filter((move) => !order || isDue(move, order))]
      owedMoves.clear()
      return moves.length ? new MovesGivenUp(moves, reason) : undefined
    },
  }
}
