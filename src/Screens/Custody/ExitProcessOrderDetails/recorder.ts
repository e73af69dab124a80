import { getErrorText, isUnanswered } from '@/api/errors'
import { syncOfflineItems } from '@/api/inventory'
import { addItem, getExitProcessOrderDetails } from '@/api/orders'
import { rememberSession } from '@/api/session'
import { isRefusal, throwRefusal, throwUnsuccessful } from '@/api/throwRefusal'
import { ProcessName } from '@/constants'
import { toParagraphs } from '@/dialogs'
import { globalIntl, storeMessages } from '@/i18n'
import { alert } from '@/platform/alert'
import { createListeners } from '@/platform/listeners'
import { trackOrderWork } from '@/Screens/Custody/orderWork'
import { store } from '@/store'
import { getRecordingKey, getUnfinishedRecordings, noteHalfDone, type UnfinishedRecording } from '@/store/halfDone'
import { newId } from '@/store/newId'
import { getSignedInOwner } from '@/store/workOwner'
import { EXIT_PROCESS_LOCATIONS, type ExitOrder, hasDeparted, showsRecording } from './exitOrder'
import { messages } from './messages'

// A recording is two requests: the entry on the order, then its item at that location. Once the order has the entry,
// the property cannot be scanned again and the order may close, so a move that was left undone is noted and made up for.

/** Keys of those under way, which are nobody else's to make up for. */
const running = new Set<string>()

/** Recordings under way, by key and place. */
const recordings = new Map<string, Promise<boolean>>()

/**
 * Idempotency keys of moves whose entry the order is known to have, even if it does not show it yet, and why the last try
 * failed. Another run asks the order: others may have recorded the property anew since.
 */
const onOrder = new Map<string, unknown>()

const note = (key: string, step?: UnfinishedRecording) =>
  store.dispatch(noteHalfDone({ kind: 'recordings', key, step }))
const forget = (move: UnfinishedRecording) => void note(getRecordingKey(move))

const getOwedMoves = (orderId: string) =>
  getUnfinishedRecordings(store.getState()).filter(
    (move) => move.orderId === orderId && !running.has(getRecordingKey(move)),
  )

export const owesMoves = (orderId: string) => getOwedMoves(orderId).length > 0

/** Property whose place in the inventory stays wrong, since its move will not be tried again. */
function giveUp(moves: UnfinishedRecording[], reason?: unknown) {
  moves.forEach(forget)
  const { formatMessage } = globalIntl
  const names = moves.map(({ itemTag, locationTag }) => `${itemTag} → ${locationTag}`).join(', ')
  alert(
    formatMessage(messages.error),
    toParagraphs(formatMessage(messages.notMoved, { moves: names }), getErrorText(reason)),
    [{ text: formatMessage(messages.ok) }],
  )
}

/** False when it was refused, which is told. */
async function send(move: UnfinishedRecording) {
  const { itemTag, locationTag, idempotencyKey } = move
  const key = getRecordingKey(move)
  onOrder.set(idempotencyKey, onOrder.get(idempotencyKey))
  running.add(key)
  try {
    const batch = { locationTag, items: [{ itemTag, quantity: 1 }] }
    throwUnsuccessful(await syncOfflineItems([batch], { 'idempotency-key': idempotencyKey }))
    forget(move)
    return true
  } catch (error) {
    if (!isRefusal(error)) {
      onOrder.set(idempotencyKey, error)
      throw error
    }
    // What the service has refused it would refuse again, and the order could never be finished.
    giveUp([move], error)
    return false
  } finally {
    running.delete(key)
  }
}

/** False when the order has the entry but its item was not moved: that was refused and told, or the session has ended. */
export function recordEntry(
  order: { orderId: string; processName: string },
  itemId: string,
  itemTag: string,
  locationTag: string,
) {
  const { auth } = store.getState()
  const owner = getSignedInOwner(auth)
  const move = { ...order, owner, tenantId: auth.user?.tenantId, itemTag, locationTag, idempotencyKey: newId() }
  const id = `${getRecordingKey(move)} ${locationTag}`
  // A trigger pulled twice records once. Whoever began tells how it failed.
  const begun = recordings.get(id)
  if (begun) return begun.catch(() => false)
  const recording = record(move, itemId).finally(() => recordings.delete(id))
  recordings.set(id, recording)
  return recording
}

async function record(fresh: UnfinishedRecording, itemId: string) {
  const isSameSession = rememberSession()
  const { orderId, processName, locationTag } = fresh
  const key = getRecordingKey(fresh)
  const before = store.getState().halfDone.recordings[key]
  const move = before?.locationTag === locationTag ? before : fresh
  let isInDoubt = false
  running.add(key)
  try {
    await note(key, move)
    if (!isSameSession()) throw new Error(globalIntl.formatMessage(storeMessages.sessionEnded))
    const shouldFulfill = processName !== ProcessName.PropertyPicklist
    const reply = await addItem(orderId, itemId, locationTag, { shouldFulfill }).catch((error) => {
      isInDoubt = isUnanswered(error)
      throw error
    })
    throwRefusal(reply)
  } catch (error) {
    // A refused repeat leaves the first try in doubt.
    if (!isInDoubt) void note(key, before)
    throw error
  } finally {
    running.delete(key)
  }
  // Never in the name of the next user: it waits for this one.
  return isSameSession() && send(move)
}

/**
 * Other property is recorded where it lies. Made up for late, that could only undo what was done with it since, as by a
 * departure through another order.
 */
const changesPlace = ({ locationTag }: UnfinishedRecording) =>
  [EXIT_PROCESS_LOCATIONS.LOST, EXIT_PROCESS_LOCATIONS.INITIAL].includes(locationTag)

/** Only open property is marked lost. If the order shows it as handed over, others have found it, and it may be on the road. */
const wasFoundSince = ({ itemTag, locationTag }: UnfinishedRecording, order: ExitOrder) =>
  locationTag === EXIT_PROCESS_LOCATIONS.LOST && showsRecording(order, itemTag, EXIT_PROCESS_LOCATIONS.INITIAL)

/** `order`, just loaded, tells which of the entries in doubt it has taken. */
const isDue = (move: UnfinishedRecording, order?: ExitOrder) =>
  changesPlace(move) &&
  (onOrder.has(move.idempotencyKey) || (!!order && showsRecording(order, move.itemTag, move.locationTag)))

/** The property whose move has failed, also while it is tried again, and the first one's reason. */
export function getUnmoved(orderId: string) {
  const moves = getUnfinishedRecordings(store.getState()).filter(
    (move) => move.orderId === orderId && changesPlace(move) && onOrder.get(move.idempotencyKey),
  )
  return { tags: moves.map(({ itemTag }) => itemTag).join(', '), reason: onOrder.get(moves[0]?.idempotencyKey ?? '') }
}

/** What fails again stays noted, and holds up no other. */
export async function makeUpMoves(orderId: string, order?: ExitOrder) {
  for (const move of getOwedMoves(orderId)) if (order && wasFoundSince(move, order)) forget(move)
  const due = getOwedMoves(orderId).filter((move) => isDue(move, order))
  // Moved now, the property would be back in the store while it is on the road.
  const departed = due.filter(({ processName }) => order && hasDeparted(order, processName))
  if (departed.length) giveUp(departed)
  await Promise.allSettled(due.filter((move) => !departed.includes(move)).map(send))
}

export async function fetchOrder(orderId: string): Promise<ExitOrder> {
  const answer = await getExitProcessOrderDetails(orderId)
  throwRefusal(answer)
  return answer?.data ?? {}
}

const settlements = createListeners<string>()

/** Tells of an order whose moves were made up for outside its screen, which may be able to close it now. */
export const onMovesSettled = settlements.add

/** For an order that no screen looks after. */
export async function settleMoves(orderId: string) {
  const owed = getOwedMoves(orderId)
  if (!owed.length) return
  const settle = async () => {
    const order = await fetchOrder(orderId)
    for (const move of getOwedMoves(orderId)) if (owed.includes(move) && !isDue(move, order)) forget(move)
    await makeUpMoves(orderId, order)
    if (getOwedMoves(orderId).length < owed.length) settlements.tell(orderId)
  }
  await trackOrderWork(orderId, settle()).catch((error) => console.log('[settleMoves]', error))
}
