import { type MessageDescriptor, useIntl } from 'react-intl'
import { ErrorTypes, getErrorText, isErrorNamed } from '@/api/errors'
import { getInventoryItem } from '@/api/inventory'
import { addItem, getOrderTagDetails } from '@/api/orders'
import { throwRefusal } from '@/api/throwRefusal'
import { getRemaining, withFilledQuantity } from '@/Components/OrderLines/orderLines'
import type { LoadedList } from '@/Components/useLoadedList'
import { CFM_LOCATION_ERROR_CODE, type CustomerOrderItem, type InventoryRecord, ProcessName } from '@/constants'
import { commonMessages } from '@/i18n'
import { navigateTo } from '@/navigation/navigate'
import type { ScreenNavigation } from '@/navigation/routes'
import { orderMessages } from '@/Screens/Orders/messages'
import { ordersProcessSelector } from '@/Screens/Orders/ordersProcessSelector'
import { chooseValue } from '@/scanning/chooseValue'
import { decodeXhex } from '@/scanning/codes/hexToAscii'
import { useScanQueue } from '@/scanning/useScanQueue'
import { useAppSelector } from '@/store'
import { OrderDetailsMessages as messages } from './messages'
import { withPallet } from './pallets'
import { countItems, exceedsLine, findLine, getScanCount, needsServerLookup, type PickCount } from './pickRules'
import { PicklistLeftError, usePickQuestions } from './usePickQuestions'

type Line = CustomerOrderItem

interface PickingOptions {
  navigation: ScreenNavigation
  order: { orderId: string; orderName: string; title?: string }
  lines: LoadedList<Line>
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
  const { showDialog, askForPacks, askOnScreen, boxSheet } = usePickQuestions(navigation)
  const scans = useScanQueue(handleScan, { isHeld: picklist.isHeld })
  const isLinked = !!process?.doLinkOrderToLocation
  const asksForSource = !!process?.shouldReduceInventory && !process.captureLocation && !isLinked

  /** Says why a scan gave no pick. The next scan does not wait for the button. */
  function refuse(title: MessageDescriptor, text?: string, button = messages.ok): undefined {
    void showDialog(formatMessage(title), text, [formatMessage(button)])
  }

  function setFilled(lineId: string, filledQuantity?: number) {
    if (typeof filledQuantity === 'number') lines.changeRows((rows) => withFilledQuantity(rows, lineId, filledQuantity))
  }

  /** The line as it is now, if it still needs something. Another device may pick while the user is being asked. */
  async function getOpenLine(line: Line) {
    const held = (await lines.getRows()).find(({ _id }) => _id === line._id)
    const current = held ? { ...line, filledQuantity: held.filledQuantity } : line
    if (getRemaining(current) > 0) return current
    return refuse(orderMessages.quantityAlreadyReached, formatMessage(messages.replaceItem), messages.okay)
  }

  async function resolveLine(code: string) {
    const rows = await lines.getRows()
    if (!needsServerLookup(rows))
      return findLine(rows, code) ?? refuse(orderMessages.attention, formatMessage(orderMessages.notOnList))
    const reply = await whileBusy(getOrderTagDetails(order.orderId, code))
    if (!reply?.success || !reply.data) return refuse(orderMessages.attention, reply?.message)
    setFilled(reply.data._id, reply.data.filledQuantity)
    return reply.data
  }

  async function handleScan(scanned: string) {
    try {
      const chosen = await chooseValue(await decodeXhex(scanned))
      if (!chosen) return
      const code = await decodeXhex(chosen)
      const found = await resolveLine(code)
      const line = found && (await getOpenLine({ ...found, tag: found.tag || code }))
      if (!line) return
      const { tag: kitTag, kitCode: kitName } = line
      if (kitName) await askOnScreen(() => navigateTo('OrderKitDetails', { ...order, kitTag, kitName }))
      else await handleAddItem(code, line)
    } catch (error) {
      const isLeft = error instanceof PicklistLeftError
      const text = isLeft ? formatMessage(messages.notPicked, { barcode: scanned }) : getErrorText(error)
      refuse(orderMessages.attention, text)
    }
  }

  async function handleAddItem(code: string, scannedLine: Line) {
    const item = await whileBusy(getInventoryItem(code))
    throwRefusal(item)
    let count = picklist.isBoxMode ? await askForBoxCount(code, scannedLine, item) : getScanCount(item)
    if (!count) return

    let locationName = picklist.heldLocationName
    if (asksForSource) {
      locationName = await askForSource(item, Math.min(countItems(count, scannedLine, item), getRemaining(scannedLine)))
      if (locationName === undefined) return
    }

    const line = await getOpenLine(scannedLine)
    if (!line) return
    if (exceedsLine(count, line, item)) {
      count = { quantity: getRemaining(line) }
      if (!(await confirmQuantity(count.quantity))) return
    }

    if (isLinked) await captureLocationForItemAndSubmitOrderData(line, count, countItems(count, line, item))
    else await submitOrderData(line._id, locationName, count)
  }

  const askForBoxCount = (barcode: string, line: Line, item: InventoryRecord) =>
    askForPacks({
      barcode,
      requiredQuantity: getRemaining(line),
      defaultQuantity: item.defaultQuantity || 0,
      defaultUnitName: item.unitName ?? '',
      secondaryUnitName: item.secondaryUnitName,
      defaultSecondaryQuantity: item.defaultSecondaryQuantity,
    })

  const askForSource = (item: InventoryRecord, quantity: number) =>
    askOnScreen<string>((onConfirm) =>
      navigateTo('ItemLocationPicker', {
        title: formatMessage(messages.ordersOut),
        name: process?.name ?? ProcessName.Orders,
        item: { inventoryId: item._id, quantity },
        onConfirm,
        onScan: scans.add,
      }),
    )

  async function confirmQuantity(requiredQuantity: number) {
    const question = formatMessage(messages.scannedQuantityConfirmation, { requiredQuantity })
    const buttons = [formatMessage(messages.confirm), formatMessage(orderMessages.cancel)]
    return (await showDialog(formatMessage(orderMessages.attention), question, buttons)) === 0
  }

  async function captureLocationForItemAndSubmitOrderData(line: Line, count: PickCount, requiredQuantity: number) {
    const pick = await askOnScreen<{ name: string; count: PickCount }>((answer) =>
      navigateTo('LocationCapture', {
        processTitle: formatMessage(messages.title, { orderName: order.orderName }),
        shouldVerifyLocationOnServer: false,
        itemScannedInfo: { orderItem: line, requiredQuantity },
        // A variant comes along when the user has settled for what little lies there.
        onEnter: ({ name }, variant) => answer({ name, count: variant ? { quantity: variant.quantity } : count }),
      }),
    )
    if (!pick) return
    await submitOrderData(line._id, pick.name, pick.count)
    picklist.releaseLocation()
  }

  async function submitOrderData(lineId: string, locationName: string | undefined, { quantity, unitKey }: PickCount) {
    try {
      const extra = { palletId, quantity, defaultQuantity: unitKey }
      const reply = await whileBusy(addItem(order.orderId, lineId, locationName, extra))
      if (!reply || typeof reply === 'string') {
        refuse(messages.unknownError, getErrorText(reply) || formatMessage(commonMessages.somethingWentWrong))
      } else if (reply.success) {
        setFilled(lineId, reply.filledQuantity)
        if (palletId) lines.changeRows((rows) => withPallet(rows, lineId, palletId))
      } else {
        const reason = reply.message || formatMessage(isLinked ? messages.wrongItemLocation : messages.replaceItem)
        refuse(orderMessages.quantityAlreadyReached, reason)
      }
      lines.reload()
    } catch (error) {
      const isWrongPlace = isErrorNamed(error, ErrorTypes.USER_ERROR) && error.message === CFM_LOCATION_ERROR_CODE
      refuse(isWrongPlace ? messages.CFMLocationError : messages.unknownError, getErrorText(error))
      // No reply at all: the pick may be booked, and the lines must show that before the user scans it again.
      if (error instanceof TypeError) lines.reload()
    }
  }

  return { addScan: scans.add, boxSheet }
}
