/*
 * Runs a scanned code through checks and questions and books it as a pick on a line of the order.
 * addScan queues the code; handleScan decodes it and finds its line, then opens the kit screen or
 * lets handleAddItem settle count and location before submitOrderData sends the booking. Waiting
 * for the user or the service can outdate the line, so fitToLine reads it again before a booking.
 * doubtfulPicks carries a pick without a clear answer over to the next scan of the same code.
 */
import { useEffect, useState } from 'react'
import { type MessageDescriptor, useIntl } from 'react-intl'
import { getErrorText, isUnsent, isWrongLocation } from '@/api/errors'
import { getInventoryItem } from '@/api/inventory'
import { addItem, getOrderTagDetails } from '@/api/orders'
import { isRefusal, throwRefusal } from '@/api/throwRefusal'
import { withFilledQuantity } from '@/Components/OrderLines/orderLines'
import type { LoadedList } from '@/Components/useLoadedList'
import { useUnsentScans } from '@/Components/useUnsentScans'
import { type CustomerOrderItem, type InventoryRecord, ProcessName } from '@/constants'
import { toParagraphs } from '@/dialogs'
import { commonMessages } from '@/i18n'
import { navigateTo } from '@/navigation/navigate'
import type { ScreenNavigation } from '@/navigation/routes'
import { orderMessages } from '@/Screens/Orders/messages'
import { ordersProcessSelector } from '@/Screens/Orders/ordersProcessSelector'
import { getRemaining } from '@/Screens/Orders/picking'
import { ScreenLeftError, useScanQuestions } from '@/Screens/Orders/useScanQuestions'
import { chooseValue } from '@/scanning/chooseValue'
import { decodeXhex } from '@/scanning/codes/hexToAscii'
import { useScanQueue } from '@/scanning/useScanQueue'
import { closeScan, closeScansOf, type OpenScan, openScan } from '@/services/openScans/openScans'
import { useAppSelector } from '@/store'
import { useEvent } from '@/utils/useEvent'
import { OrderDetailsMessages as messages } from './messages'
import { withPallet } from './pallets'
import {
  countItems,
  cutToLine,
  findLine,
  getBoxCount,
  getScanCount,
  needsServerLookup,
  type PickCount,
} from './pickRules'

type Line = CustomerOrderItem

/** A scan on its way to the service. */
interface LinePick {
  scan: OpenScan
  line: Line
  /**
   * May be in packs; countItems turns it into items with the line's pack sizes.
   */
  count: PickCount
  locationName?: string
}

interface PickingOptions {
  navigation: ScreenNavigation
  order: { orderId: string; orderName: string; title?: string }
  lines: LoadedList<Line>
  isClosed: boolean
  getItemTags: () => Promise<(string | undefined)[]>
  isBoxMode: boolean
  /** only where the process works by pallet */
  palletId?: string
  heldLocationName?: string
  releaseLocation: () => void
  /** Scans wait while this is set. */
  isHeld: boolean
  whileBusy: <Reply>(request: Promise<Reply>) => Promise<Reply>
}

/** Turns scans into picks, one after the other: each meets the lines as the one before has left them. */
export function usePicking({ navigation, order, lines, palletId, whileBusy, ...picklist }: PickingOptions) {
  const { formatMessage } = useIntl()
  const process = useAppSelector(ordersProcessSelector)
  const place = formatMessage(messages.title, { orderName: order.orderName })
  const { showDialog, askForPacks, askOnScreen, boxSheet } = useScanQuestions(navigation, place)
  const scans = useScanQueue(handleScan, { isHeld: picklist.isHeld })
  // The scan is opened under the same place that closeScansOf gets when the picklist goes away, so
  // the two must stay equal.
  const addScan = (code: string) => scans.add(openScan(code, place))
  // By scanned code: the line as it stood before a pick that failed without a clear "no".
  const [doubtfulPicks] = useState(() => new Map<string, Line>())
  const isLinked = !!process?.doLinkOrderToLocation
  // A linked process asks for its location after the count is fitted, in
  // captureLocationForItemAndSubmitOrderData, so the source picker must not ask as well.
  const asksForSource = !!process?.shouldReduceInventory && !process.captureLocation && !isLinked

  // Scans that wait behind another screen cannot outlive the picklist: who leaves from there is told so first.
  useUnsentScans(
    (isLogout) => !isLogout && scans.hasScans() && !navigation.isFocused() && formatMessage(messages.scansLost),
  )
  // On unmount the waiting scans are closed here if the queue is held at that moment.
  const giveUpHeldScans = useEvent(() => picklist.isHeld && closeScansOf(place))
  useEffect(() => () => void giveUpHeldScans(), [giveUpHeldScans])

  /** Says why a scan gave no pick. The next scan does not wait for the button, so the text names the code. */
  function refuse(scan: OpenScan, title: MessageDescriptor, reason?: string, button = messages.ok): undefined {
    // Gives undefined, so that callers can end with "return refuse(...)" and their own callers see
    // that there is no line. An empty reason falls back to the general text as well.
    const text = toParagraphs(scan.code, reason || formatMessage(commonMessages.somethingWentWrong))
    void showDialog(formatMessage(title), text, [formatMessage(button)])
  }

  async function confirm(question: string, yes: MessageDescriptor, no: MessageDescriptor) {
    const buttons = [formatMessage(yes), formatMessage(no)]
    // The answer is the index of the pressed button, and yes stands first. Any other result counts
    // as no.
    return (await showDialog(formatMessage(orderMessages.attention), question, buttons)) === 0
  }

  function setFilled(lineId: string, filledQuantity?: number) {
    // The type test lets a count of 0 through but ignores a reply without a count, which would
    // otherwise wipe the row's number.
    if (typeof filledQuantity === 'number') lines.changeRows((rows) => withFilledQuantity(rows, lineId, filledQuantity))
  }

  /** The line as it is now, if it still needs something. Another device may pick while the user is being asked. */
  async function getOpenLine(scan: OpenScan, line: Line) {
    const held = (await lines.getRows()).find(({ _id }) => _id === line._id)
    // Just the filled quantity comes from the held rows; the rest of the passed line stays,
    // including a tag that handleScan filled in. A line that is not among the rows is judged as it
    // came.
    const current = held ? { ...line, filledQuantity: held.filledQuantity } : line
    if (getRemaining(current) > 0) return current
    return refuse(scan, orderMessages.quantityAlreadyReached, formatMessage(messages.replaceItem), messages.okay)
  }

  /** Whether the user only scans again what seemed to fail, but was booked. Until the lines tell, the code takes no pick. */
  async function isRepeatedPick(barcode: string) {
    const before = doubtfulPicks.get(barcode)
    if (!before) return false
    const now = (await lines.getRows({ isFresh: true })).find(({ _id }) => _id === before._id)
    // Forgotten only after the fresh rows have arrived: if that read fails, the code stays
    // doubtful and the next scan checks again.
    doubtfulPicks.delete(barcode)
    // If 5 were missing before and 5 still are, nothing was booked and the scan counts as a new
    // pick. If 4 are missing now, the user is asked, and a yes lets the scan go on as another
    // pick.
    if (!now || getRemaining(now) >= getRemaining(before)) return false
    return !(await confirm(formatMessage(messages.pickAgain, { barcode }), commonMessages.yes, commonMessages.no))
  }

  async function resolveLine(scan: OpenScan) {
    const rows = await lines.getRows()
    if (!needsServerLookup(rows))
      return findLine(rows, scan.code) ?? refuse(scan, orderMessages.attention, formatMessage(orderMessages.notOnList))
    const reply = await whileBusy(getOrderTagDetails(order.orderId, scan.code))
    if (!reply?.success || !reply.data) return refuse(scan, orderMessages.attention, reply?.message)
    // The service may know of newer picks than the rows do, so its count is stored before
    // getOpenLine compares against them.
    setFilled(reply.data._id, reply.data.filledQuantity)
    return reply.data
  }

  async function handleScan(scan: OpenScan) {
    if (scan.isCutOff) return
    try {
      // The decoded code replaces the raw one on the scan itself, so the dialogs, the lookups and
      // the key in doubtfulPicks all use the same text.
      scan.code = await decodeXhex(scan.code)
      if (picklist.isClosed) return refuse(scan, orderMessages.attention, formatMessage(messages.orderClosed))
      const chosen = await chooseValue(scan.code)
      if (!chosen) return
      scan.code = await decodeXhex(chosen)
      // Has to come before the line is looked up: a pick that was booked after all may have
      // completed the line, and the scan would then be refused instead of explained.
      if (await isRepeatedPick(scan.code)) return
      const found = await resolveLine(scan)
      // A line found by the service may lack a tag; the scanned code takes its place, so the kit
      // screen gets one too.
      const line = found && (await getOpenLine(scan, { ...found, tag: found.tag || scan.code }))
      if (!line) return
      const { tag: kitTag, kitCode: kitName } = line
      if (kitName) await askOnScreen(() => navigateTo('OrderKitDetails', { ...order, kitTag, kitName }))
      else await handleAddItem(scan, line)
    } catch (error) {
      // A scan that has been cut off ends without a dialog, though the finally block still closes
      // it.
      if (scan.isCutOff) return
      const isLeft = error instanceof ScreenLeftError
      refuse(scan, orderMessages.attention, isLeft ? formatMessage(messages.notPicked) : getErrorText(error))
    } finally {
      closeScan(scan)
    }
  }

  async function handleAddItem(scan: OpenScan, line: Line) {
    const item = await whileBusy(getInventoryItem(scan.code))
    if (!item) throw new Error(formatMessage(messages.itemNotFound))
    throwRefusal(item)
    const count = picklist.isBoxMode ? await askForBoxCount(scan.code, line, item) : getScanCount(item)
    if (!count) return
    // Outside box mode the ordered pack raises the limit in cutToLine. With 3 items missing, a
    // scan worth 1 and a pack of 12, 3 is below 12, so the pick becomes the remaining 3 once the
    // user agrees. In box mode 0 switches this off, since the user has stated the count.
    const orderedPack = picklist.isBoxMode ? 0 : line.defaultQuantity

    let locationName = picklist.heldLocationName
    if (asksForSource) {
      // The picker is told the quantity already cut to the line, in items, so it matches what
      // would be taken rather than the full pack.
      locationName = await askForSource(scan.code, line, item, countItems(cutToLine(count, line, orderedPack), line))
      if (locationName === undefined) return
    }

    const pick = await fitToLine({ scan, line, count, locationName }, orderedPack)
    if (pick) await (isLinked ? captureLocationForItemAndSubmitOrderData(pick) : submitOrderData(pick))
  }

  async function askForBoxCount(barcode: string, line: Line, item: InventoryRecord) {
    const packs = await askForPacks({
      barcode,
      requiredQuantity: getRemaining(line),
      defaultQuantity: item.defaultQuantity || 0,
      defaultUnitName: item.unitName ?? '',
      secondaryUnitName: item.secondaryUnitName,
      defaultSecondaryQuantity: item.defaultSecondaryQuantity,
    })
    return packs && getBoxCount(packs, line, item)
  }

  const askForSource = (code: string, { productName }: Line, item: InventoryRecord, quantity: number) =>
    askOnScreen<string>((onConfirm) =>
      navigateTo('ItemLocationPicker', {
        title: formatMessage(messages.ordersOut),
        name: process?.name ?? ProcessName.Orders,
        item: { inventoryId: item._id, quantity },
        itemName: [productName, code].filter(Boolean).join('\n'),
        onConfirm,
        onScan: addScan,
      }),
    )

  /** The pick as its line can take it now: as it is or, with the user's consent, the line's rest. */
  async function fitToLine(pick: LinePick, orderedPack?: number): Promise<LinePick | undefined> {
    const line = await getOpenLine(pick.scan, pick.line)
    if (!line) return undefined
    const count = cutToLine(pick.count, line, orderedPack)
    // Compares identity, not content: cutToLine hands back the very same object when nothing had
    // to be cut. Returning a copy there would bring up the question for picks that fit.
    if (count === pick.count) return { ...pick, line }
    const isRestMeant = formatMessage(messages.scannedQuantityConfirmation, { requiredQuantity: count.quantity })
    const question = toParagraphs(pick.scan.code, isRestMeant)
    // The accepted count is checked again, because the line may have changed during the question.
    // The ordered pack is left out this time: an agreed 3 would stay below a pack of 12 and the
    // question would never end.
    return (await confirm(question, messages.confirm, orderMessages.cancel)) ? fitToLine({ ...pick, count }) : undefined
  }

  async function captureLocationForItemAndSubmitOrderData(pick: LinePick) {
    const placed = await askOnScreen<LinePick>((answer) =>
      navigateTo('LocationCapture', {
        processTitle: place,
        shouldVerifyLocationOnServer: false,
        getItemTags: picklist.getItemTags,
        itemScannedInfo: { orderItem: pick.line, requiredQuantity: countItems(pick.count, pick.line) },
        // A variant comes along when the user has settled for what little lies there.
        onEnter: ({ name }, variant) =>
          answer({ ...pick, locationName: name, count: variant ? { quantity: variant.quantity } : pick.count }),
      }),
    )
    // The capture screen may have changed the count and taken a while, so the pick is fitted once
    // more. Leaving without an answer or declining the rest books nothing and keeps the location.
    const fitting = placed && (await fitToLine(placed))
    if (!fitting) return
    await submitOrderData(fitting)
    // submitOrderData deals with a failed booking itself, so the location is released after a
    // refusal too.
    picklist.releaseLocation()
  }

  async function submitOrderData({ scan, line, count, locationName }: LinePick) {
    if (scan.isCutOff) return
    try {
      // Here defaultQuantity carries the name of the unit, not a size; undefined means that
      // quantity counts single items.
      const extra = { palletId, quantity: count.quantity, defaultQuantity: count.unitKey }
      const booking = whileBusy(addItem(order.orderId, line._id, locationName, extra))
      // Set before the await, so the scan carries its booking while the answer is still
      // outstanding.
      scan.booking = booking
      const reply = await booking
      // An empty or plain text reply is no booking result, so it goes to the catch block like a
      // failed request.
      if (!reply || typeof reply === 'string') throw new Error(reply ?? '')
      if (reply.success) {
        setFilled(line._id, reply.filledQuantity)
        if (palletId) lines.changeRows((rows) => withPallet(rows, line._id, palletId))
      } else {
        const reason = reply.message || formatMessage(isLinked ? messages.wrongItemLocation : messages.replaceItem)
        refuse(scan, orderMessages.quantityAlreadyReached, reason)
      }
    } catch (error) {
      if (scan.isCutOff) return
      const title = isWrongLocation(error) ? messages.CFMLocationError : messages.unknownError
      // After a refusal or an unsent request it is certain that nothing was booked, so the code is
      // not marked doubtful and the rows need no reload.
      if (isRefusal(error) || isUnsent(error)) return refuse(scan, title, getErrorText(error))
      // Keeps the line as it stood before the pick, which isRepeatedPick later compares with fresh
      // rows.
      doubtfulPicks.set(scan.code, line)
      refuse(scan, title, toParagraphs(getErrorText(error), formatMessage(messages.pickUnanswered)))
    }
    // Reached after a reply, good or bad, and after an unanswered pick, where the held rows may
    // differ from the service's.
    lines.reload()
  }

  return { addScan, boxSheet }
}
