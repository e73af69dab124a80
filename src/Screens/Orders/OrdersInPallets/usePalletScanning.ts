import { useState } from 'react'
import { useIntl } from 'react-intl'
import { book, NoReplyError } from '@/api/book'
import { getFailureText } from '@/api/getFailureText'
import type { UnitKey } from '@/api/orders'
import { getProductListOnPallet, ordersInScanItem } from '@/api/ordersIn'
import { type Delivery, OrderInStatus, ProcessName } from '@/constants'
import { commonMessages, repeatMessages } from '@/i18n'
import type { ScreenNavigation } from '@/navigation/routes'
import { orderMessages } from '@/Screens/Orders/messages'
import { useReceivingList } from '@/Screens/Orders/useReceivingList'
import { ScreenLeftError, useScanQuestions } from '@/Screens/Orders/useScanQuestions'
import { useBarcodeScanner } from '@/scanning/barcodeInput'
import { decodeXhex } from '@/scanning/codes/hexToAscii'
import { findProcess } from '@/scanning/findProcess'
import { useReturnedCode } from '@/scanning/useReturnedCode'
import { useScanQueue } from '@/scanning/useScanQueue'
import { type RootState, useAppSelector } from '@/store'
import { messages } from './messages'

const selectStartsInBoxMode = (state: RootState) =>
  !!findProcess(state.application.data?.processes, { name: ProcessName.OrdersIn })?.useBoxInput

/** The lines of one pallet, and the scans that are recorded on it, one after the other. */
export function usePalletScanning(navigation: ScreenNavigation, palletId: string, opened?: Delivery) {
  const { formatMessage } = useIntl()
  const [delivery, setDelivery] = useState(opened)
  const [isBoxMode, setIsBoxMode] = useState(useAppSelector(selectStartsInBoxMode))
  const [isBusy, setIsBusy] = useState(false)
  // The codes whose last post got no reply: the service would not know a repeat from another unit.
  const [codesInDoubt] = useState(() => new Set<string>())
  const deliveryNumber = delivery?.deliveryNumber ?? ''
  const lines = useReceivingList(() => getProductListOnPallet(deliveryNumber, palletId))
  const { showDialog, askForPacks, boxSheet } = useScanQuestions(navigation)
  const scans = useScanQueue(handleScan)
  useBarcodeScanner(scans.add, { isActivity: false })
  useReturnedCode(scans.add)

  async function post(code: string, quantity: number, isEnquiry: boolean, unitKey?: UnitKey) {
    setIsBusy(true)
    try {
      const call = ordersInScanItem(code, palletId, deliveryNumber, quantity, isEnquiry, unitKey)
      return await book(call, formatMessage(repeatMessages.unanswered))
    } catch (error) {
      if (error instanceof NoReplyError) {
        codesInDoubt.add(code)
        lines.reload()
      }
      throw error
    } finally {
      setIsBusy(false)
    }
  }

  async function confirmRepeat() {
    const { unanswered, question, save } = repeatMessages
    const buttons = [formatMessage(save), formatMessage(commonMessages.cancel)]
    return (await showDialog(formatMessage(unanswered), formatMessage(question), buttons)) === 0
  }

  async function receive(code: string) {
    if (codesInDoubt.delete(code) && !(await confirmRepeat())) return
    let reply = await post(code, 1, isBoxMode)
    // An enquiry that names no pack may have been recorded: it is read like a recording, and never posted again.
    if (isBoxMode && Number(reply?.data?.defaultQuantity)) {
      const packs = await askForPacks({ barcode: code, ...reply?.data })
      if (!packs) return
      reply = await post(code, packs.quantity, false, packs.unitKey)
    }
    if (!reply?.data?.success) throw new Error(reply?.message)
    setDelivery((held) =>
      held?.status === OrderInStatus.PENDING ? { ...held, status: OrderInStatus.PROCESSING } : held,
    )
    lines.reload()
  }

  async function handleScan(scanned: string) {
    const barcode = await decodeXhex(scanned)
    try {
      await receive(barcode)
    } catch (error) {
      const text =
        error instanceof ScreenLeftError ? formatMessage(messages.notReceived, { barcode }) : getFailureText(error)
      // The next scan does not wait for the button.
      void showDialog(formatMessage(orderMessages.attention), text, [formatMessage(commonMessages.ok)])
    }
  }

  return { delivery, lines, isBusy, isBoxMode, toggleBoxMode: () => setIsBoxMode(!isBoxMode), boxSheet }
}
