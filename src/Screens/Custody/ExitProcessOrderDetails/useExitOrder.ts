import { useEffect, useRef, useState } from 'react'
import { useIntl } from 'react-intl'
import { isWrongLocation } from '@/api/errors'
import { getFailureText } from '@/api/getFailureText'
import { fulfillOrder } from '@/api/orders'
import { rememberSession, wasWorkGivenUp } from '@/api/session'
import { throwRefusal } from '@/api/throwRefusal'
import { useReload } from '@/Components/useReload'
import { OrderStatus, type WristbandEntry } from '@/constants'
import { toParagraphs } from '@/dialogs'
import { alert } from '@/platform/alert'
import { isOrderAtWork, trackOrderWork, whenOrderRests } from '@/Screens/Custody/orderWork'
import { useOrderUpdates } from '@/services/liveUpdates/useOrderUpdates'
import { useAppSelector } from '@/store'
import { useEvent } from '@/utils/useEvent'
import {
  closesByItself,
  type ExitOrder,
  findWristband,
  getLocation,
  hasDeparted,
  isWristbandDue,
  showsRecording,
} from './exitOrder'
import { messages } from './messages'
import { fetchOrder, getUnmoved, makeUpMoves, onMovesSettled, owesMoves, recordEntry, settleMoves } from './recorder'

/** An open order as the service has it, the wristband chosen in it, and the calls that change it. */
export function useExitOrder(orderId: string, processName: string) {
  const { formatMessage } = useIntl()
  // Work goes on when the screen is left, but never in the name of the next user.
  const [isSameSession] = useState(rememberSession)
  const [shown, setShown] = useState({
    order: undefined as ExitOrder | undefined,
    wristbandId: undefined as string | undefined,
    isLoading: true,
    hasFailed: false,
    recordings: 0,
  })
  // Work of several steps reads from here: what it was drawn with is old after its first request.
  const held = useRef(shown)
  const [recordedWristbands] = useState(() => new Set<string>())
  const hasLeft = useRef(false)

  function change(changes: Partial<typeof shown>) {
    held.current = { ...held.current, ...changes }
    setShown(held.current)
  }

  /** Names the item whose recording failed: others may have been scanned since. */
  function tellFailure(error: unknown, itemTag = '') {
    // What is not recorded is told after the session too: nothing else remembers it.
    if (!isSameSession() && (!itemTag || wasWorkGivenUp())) return
    alert(
      formatMessage(isWrongLocation(error) ? messages.CFMLocationError : messages.error),
      toParagraphs(itemTag, getFailureText(error)),
      [{ text: formatMessage(messages.ok) }],
    )
  }

  /** A failure is told, and gives false. */
  async function record(itemId: string, itemTag: string, locationTag: string) {
    if (!isSameSession()) return false
    try {
      return (await recordEntry({ orderId, processName }, itemId, itemTag, locationTag)) && isSameSession()
    } catch (error) {
      tellFailure(error, itemTag)
      if (hasLeft.current) void settleMoves(orderId)
      return false
    }
  }

  /** A load and "Next" both come to this, and the service may be slow to show a wristband as done: it goes out once. */
  async function recordWristband(wristband: WristbandEntry) {
    const { wristband_id: id, tag, fulfilled } = wristband
    if (fulfilled || recordedWristbands.has(id)) return false
    recordedWristbands.add(id)
    const isRecorded = await record(id, tag, getLocation(wristband))
    if (!isRecorded) recordedWristbands.delete(id)
    return isRecorded
  }

  /** Closing and departing wait for all property to be in its place. Tells what is not. */
  function isHeldUp() {
    const { tags, reason } = getUnmoved(orderId)
    if (tags) tellFailure(reason, tags)
    return !!tags
  }

  /** Tells of a refusal; a failed request is the caller's to meet. */
  async function closeOrder() {
    const reply = await fulfillOrder(orderId)
    try {
      throwRefusal(reply)
    } catch (refusal) {
      return tellFailure(refusal)
    }
    const { order } = held.current
    change({ order: { ...order, orderDetails: { ...order?.orderDetails, status: OrderStatus.fulfilled } } })
  }

  /** Reads the order anew, and shows it. */
  async function readOrder() {
    const order = await fetchOrder(orderId)
    const chosen = findWristband(order, held.current.wristbandId)
    if (isSameSession()) change({ order, wristbandId: chosen?.wristband_id })
    return { order, chosen }
  }

  async function fetchAndSettle(): Promise<void> {
    const { order, chosen } = await readOrder()
    if (!isSameSession()) return
    // What cannot be moved is named above the list, which stays usable.
    await trackOrderWork(orderId, makeUpMoves(orderId, order))
    if (chosen && isWristbandDue(chosen) && (await recordWristband(chosen))) return fetchAndSettle()
    if (isSameSession() && !getUnmoved(orderId).tags && closesByItself(order, processName)) await closeOrder()
  }

  const loadExitOrder = useReload(async () => {
    change({ isLoading: true, hasFailed: false })
    try {
      await fetchAndSettle()
    } catch (error) {
      change({ hasFailed: true })
      throw error
    } finally {
      change({ isLoading: false })
      if (hasLeft.current) void settleMoves(orderId)
    }
  })

  // The list itself says that this failed, and offers to try again.
  const reload = useEvent(() => loadExitOrder().catch(() => {}))
  const leave = useEvent(() => {
    hasLeft.current = true
    void settleMoves(orderId)
  })
  useEffect(() => {
    hasLeft.current = false
    void reload()
    return leave
  }, [reload, leave])
  useEffect(() => onMovesSettled((id) => void (id === orderId && reload())), [orderId, reload])
  // An update carries only a quantity, which no row shows: what others have done comes with the next load.
  useOrderUpdates(orderId)

  /** Loads the order after a recording that succeeded. Gives whether all of that went well; a failure is told. */
  async function loadAfter(recording: Promise<boolean>) {
    change({ recordings: held.current.recordings + 1 })
    try {
      if (!(await recording)) return false
      await loadExitOrder()
      return true
    } catch (error) {
      tellFailure(error)
      return false
    } finally {
      change({ recordings: held.current.recordings - 1 })
    }
  }

  const order = shown.order ?? {}
  const unmoved = useAppSelector(() => getUnmoved(orderId).tags)
  return {
    order,
    selectedWristband: findWristband(order, shown.wristbandId),
    isLoaded: !!shown.order,
    isLoading: shown.isLoading,
    /** Tags of the property that is still to be moved. A load tries it again. */
    unmoved,
    hasFailed: shown.hasFailed || !!unmoved,
    isRecording: shown.recordings > 0,
    reload,
    /** As `reload`, but a failure is the caller's to tell. */
    load: loadExitOrder,
    readOrder,
    tellFailure,
    selectWristband: (wristband?: WristbandEntry) => change({ wristbandId: wristband?.wristband_id }),
    /** The order and its chosen wristband as they are now. An order that has never come is loaded first, or this throws. */
    async getCurrent() {
      if (!held.current.order) await loadExitOrder()
      const { order = {}, wristbandId } = held.current
      return { order, wristband: findWristband(order, wristbandId) }
    },
    /** Whether the property has been handed over, as the service has it now. If so, the screen shows it too. */
    async isHandedOver(tag: string) {
      if (!isSameSession() || !showsRecording(await fetchOrder(orderId), tag, '')) return false
      await reload()
      return true
    },
    addToExitOrder: (itemId: string, itemTag: string, locationTag: string) =>
      loadAfter(record(itemId, itemTag, locationTag)),
    /** Records it unless it is done, as last loaded. */
    async addWristband(id: string) {
      const wristband = findWristband(held.current.order ?? {}, id)
      if (wristband) await loadAfter(recordWristband(wristband))
    },
    async completeOrder() {
      await makeUpMoves(orderId)
      if (isSameSession() && !isHeldUp()) await closeOrder().catch(tellFailure)
    },
    /**
     * Whether the property may leave. What is owed or still on its way to the order goes before, also from a screen that
     * was left: a move that came later would bring property back into the store. A failure is told.
     */
    settleBeforeDeparture: async () =>
      !(owesMoves(orderId) || isOrderAtWork(orderId)) ||
      ((await loadAfter(whenOrderRests(orderId).then(() => true))) && !isHeldUp()),
    /** As the service has it now. */
    async checkDeparture() {
      if (isSameSession()) await reload()
      return hasDeparted(held.current.order ?? {}, processName)
    },
  }
}
