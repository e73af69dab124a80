/*
 * Keeps the state behind an open order's screen. The lines are loaded by order id and then patched
 * from live updates, and picking, the item tags, new pallets and the completion question all work
 * from that one list. Scanned and returned codes enter through the same addScan, and picking is
 * told to hold while the screen is out of focus, a location is still owed or the pallet sheet is
 * shown. Requests made by picking and by the closing share one busy flag, which is joined with the
 * list's own loading before it reaches the screen.
 */
import { useIsFocused } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { type MessageDescriptor, useIntl } from 'react-intl'
import { fulfillOrder, getOrderDetails } from '@/api/orders'
import { isOrderClosed, withFilledQuantity } from '@/Components/OrderLines/orderLines'
import { tellLoadFailure } from '@/Components/tellLoadFailure'
import { useLoadedList } from '@/Components/useLoadedList'
import { showAlert } from '@/dialogs'
import { navigateTo } from '@/navigation/navigate'
import type { ScreenNavigation } from '@/navigation/routes'
import { orderMessages } from '@/Screens/Orders/messages'
import { ordersProcessSelector } from '@/Screens/Orders/ordersProcessSelector'
import { isOrderComplete } from '@/Screens/Orders/picking'
import { useCompletionQuestion } from '@/Screens/Orders/useCompletionQuestion'
import { useRunningRequests } from '@/Screens/Orders/useRunningRequests'
import { useBarcodeScanner } from '@/scanning/barcodeInput'
import { useBarcodeTrigger } from '@/scanning/useBarcodeTrigger'
import { useReturnedCode } from '@/scanning/useReturnedCode'
import { useOrderUpdates } from '@/services/liveUpdates/useOrderUpdates'
import { useAppSelector } from '@/store'
import { useBusy } from '@/utils/useBusy'
import { useEvent } from '@/utils/useEvent'
import { OrderDetailsMessages as messages } from './messages'
import { usePallets } from './usePallets'
import { usePicking } from './usePicking'

export interface OpenOrder {
  orderId: string
  orderName: string
  /** as it was when the order was opened */
  orderStatus?: string
  /** the process's */
  title?: string
}

/** An open order: its lines, kept current, what the next pick goes with, and its closing. */
export function usePicklist(navigation: ScreenNavigation, { orderStatus, ...order }: OpenOrder) {
  const { orderId, orderName, title } = order
  const { formatMessage } = useIntl()
  const process = useAppSelector(ordersProcessSelector)
  const isFocused = useIsFocused()
  // The process gives only the starting value: useState reads it on the first render, so a later
  // change of the setting leaves the mode as the user has it.
  const [isBoxMode, setIsBoxMode] = useState(!!process?.useBoxInput)
  const [heldLocationName, setHeldLocationName] = useState<string>()
  const [isRequesting, whileBusy] = useRunningRequests()
  const pallets = usePallets(orderName)

  const lines = useLoadedList(() => getOrderDetails(orderId), { onLoaded: pallets.collect, onFailed: tellLoadFailure })
  // A change of quantity is patched into the rows already held, without a request. The list is
  // loaded again only when the last callback receives a true value.
  useOrderUpdates(
    orderId,
    ({ itemId, filledQuantity }) => lines.changeRows((rows) => withFilledQuantity(rows, itemId, filledQuantity)),
    (isOver) => isOver && lines.reload(),
  )
  // Updates name no pallets: without a load, one that another device has begun would get its number a second time.
  const [, whileAddingPallet] = useBusy()
  // The empty handler takes a rejected load only. Being the second argument of then, it does not
  // cover an error thrown by pallets.add itself.
  const addPallet = () => void whileAddingPallet(() => lines.getRows({ isFresh: true }).then(pallets.add, () => {})) // a failed load is told

  // Judged by the status the order was opened with. Neither live updates nor reloads change it.
  const isClosed = isOrderClosed(orderStatus)
  // Without the length check, an order whose rows have not arrived would be judged on an empty
  // list, and the completion question would depend on that answer.
  const isAllPicked = !isClosed && lines.rows.length > 0 && isOrderComplete(lines.rows)
  const completion = useCompletionQuestion(isAllPicked)

  const handleLocationCaptureEnter = ({ name }: { name: string }) => setHeldLocationName(name)
  const getItemTags = async () => (await lines.getRows()).map(({ tag }) => tag)
  const captureLocation = useEvent(() =>
    navigateTo('LocationCapture', {
      processTitle: formatMessage(messages.title, { orderName }),
      onEnter: handleLocationCaptureEnter,
      shouldVerifyLocationOnServer: false,
      getItemTags,
    }),
  )
  // Compared with undefined, not tested for truth, so that a captured name counts as held whatever
  // its text is.
  const needsLocation = !!process?.captureLocation && heldLocationName === undefined
  // Runs again when focus returns or the location is released. Coming back from the capture screen
  // without a location therefore opens it once more, for as long as the process demands one.
  useEffect(() => {
    if (isFocused && needsLocation) captureLocation()
  }, [isFocused, needsLocation, captureLocation])

  const { addScan, boxSheet } = usePicking({
    navigation,
    order,
    lines,
    isClosed,
    getItemTags,
    isBoxMode,
    palletId: process?.processByPallet ? pallets.currentId : undefined,
    heldLocationName,
    // Where the process captures locations, clearing the name makes needsLocation true again,
    // which holds picking and sends the user to capture the next one.
    releaseLocation: () => setHeldLocationName(undefined),
    isHeld: !isFocused || needsLocation || pallets.isSheetShown,
    whileBusy,
  })
  useBarcodeScanner(addScan, { isList: true })
  useBarcodeTrigger()
  useReturnedCode(addScan)

  // The question is hidden before the request starts. An absent reply counts as a refusal, just
  // like one without success, while a thrown error gets a message of its own. The order list is
  // opened only if this screen is still in front when the answer arrives, so a user who has moved
  // on is not pulled away.
  async function completeOrder() {
    const tell = (reason: MessageDescriptor) =>
      showAlert({ title: formatMessage(orderMessages.attention), message: formatMessage(reason) })
    completion.hide()
    try {
      const reply = await whileBusy(fulfillOrder(orderId))
      if (!reply?.success) tell(messages.orderCannotBeCompleted)
      else if (navigation.isFocused()) navigateTo('Orders', { title })
    } catch {
      tell(messages.errorCompletingOrder)
    }
  }

  return {
    process,
    lines,
    isClosed,
    isAllPicked,
    isBusy: isRequesting || lines.isLoading,
    isBoxMode,
    toggleBoxMode: () => setIsBoxMode(!isBoxMode),
    boxSheet,
    heldLocationName,
    captureLocation,
    pallets: { ...pallets, add: addPallet },
    completion,
    completeOrder: () => void completeOrder(),
  }
}
