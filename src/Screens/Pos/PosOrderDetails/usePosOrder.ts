import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useState } from 'react'
import { useIntl } from 'react-intl'
import { Keyboard } from 'react-native'
import { getFailureText } from '@/api/getFailureText'
import { isOrderClosed } from '@/Components/OrderLines/orderLines'
import type { CustomerOrderItem } from '@/constants'
import { showAlert, showConfirmation } from '@/dialogs'
import { navigateTo } from '@/navigation/navigate'
import type { ScreenProps } from '@/navigation/routes'
import { toast } from '@/platform/toast'
import { posOrderMessages } from '@/Screens/Pos/messages'
import type { PosOrderParams } from '@/Screens/Pos/params'
import { useBarcodeScanner } from '@/scanning/barcodeInput'
import { scanMessages } from '@/scanning/messages'
import { useBarcodeTrigger } from '@/scanning/useBarcodeTrigger'
import { useEvent } from '@/utils/useEvent'
import { messages } from './messages'
import { useHeldOrder } from './useHeldOrder'
import { useOrderChanges } from './useOrderChanges'
import { useQuantityEdit } from './useQuantityEdit'
import { useTurns } from './useTurns'

/**
 * Turns scans and presses into work on an order. Loads, changes and Done take turns, with a typed quantity always going
 * first: so no answer overtakes another, and Done finds everything before it settled.
 */
export function usePosOrder({ navigation, route }: ScreenProps<PosOrderParams>) {
  const { formatMessage } = useIntl()
  const params = route.params ?? {}
  const { orderId = '', orderName, title, eventId = '', customerCode } = params
  const isReturn = !!params.isReturn
  const isClosed = isOrderClosed(params.orderStatus)
  const order = useHeldOrder(orderId)
  const changes = useOrderChanges(order, orderId, eventId)
  const { inTurn, changeInTurn, busyInTurn, isBusy, isBusyNow } = useTurns(orderId)
  const edit = useQuantityEdit({
    isReturn,
    getShownQuantity: order.getShownQuantity,
    // The screen stays free meanwhile: the next line's field is often touched before this one's change is through.
    send: (lineId, quantity, corrected) =>
      changeInTurn(async () => changes.setQuantity(lineId, quantity, await corrected)),
  })
  const { endEdit } = edit
  const [isLoading, setIsLoading] = useState(true)

  function afterEdit(work: () => Promise<void>) {
    // Under the busy layer a field would keep the focus, and take what is meant for the next.
    Keyboard.dismiss()
    endEdit()
    void busyInTurn(work)
  }

  const handleReload = useEvent(() => {
    endEdit()
    setIsLoading(true)
    void inTurn(order.handleGetOrderDetails).then(() => setIsLoading(false))
  })
  useFocusEffect(
    useCallback(() => {
      handleReload()
      // On a device a field keeps the focus when a button is pressed, also one that leaves the screen.
      return endEdit
    }, [handleReload, endEdit]),
  )

  const quantity = isReturn ? -1 : 1
  /** What was scanned beneath a question comes all at once, and is added one after the other. */
  const [lateCodes] = useState<string[]>([])

  async function addNextLate() {
    const [code] = lateCodes
    if (!code) return // named already
    if (navigation.isFocused()) {
      await changes.addScanned(code, quantity, code) // a failure says which one it was
      lateCodes.shift()
    } else {
      // Done, pressed before, has gone on with the total, or the user has left. A burst of toasts would hide the first.
      toast.error(formatMessage(scanMessages.notTaken, { codes: lateCodes.splice(0).join(', ') }))
    }
  }

  function handleScan(code: string, hasWaited?: boolean) {
    if (isClosed) return
    // While late ones are being added, the next ones line up behind them.
    if (hasWaited || lateCodes.length) {
      lateCodes.push(code)
      afterEdit(addNextLate)
    } else if (isBusyNow()) {
      // The scanner has beeped all the same: without a word the goods would leave unsold.
      toast.error(formatMessage(scanMessages.notAdded, { code }))
    } else afterEdit(() => changes.addScanned(code, quantity))
  }
  useBarcodeScanner(handleScan, { isActivity: !isClosed, isList: true })
  useBarcodeTrigger()

  const askToRemove = useEvent(({ _id }: CustomerOrderItem) =>
    showConfirmation({
      title: formatMessage(posOrderMessages.attention),
      message: formatMessage(messages.deleteConfirmation),
      onSuccessPress: () => afterEdit(() => changes.removeLine(_id)),
    }),
  )

  async function openCompletion() {
    try {
      const { parts, price, ...held } = await order.getCurrent()
      if (!navigation.isFocused()) return
      const customerName = params.customerName || held.customerName || customerCode
      navigateTo('PosOrderComplete', { orderId, orderName, title, customerCode, parts, price, customerName, eventId })
    } catch (error) {
      showAlert({ title: formatMessage(posOrderMessages.attention), message: getFailureText(error) })
    }
  }

  return {
    ...order.shown,
    customerName: params.customerName || order.shown.customerName || '',
    isReturn,
    isClosed,
    isLoading,
    isBusy,
    edit,
    handleReload,
    askToRemove,
    donePressed: () => afterEdit(openCompletion),
  }
}
