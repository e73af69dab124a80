import { useState } from 'react'
import { useIntl } from 'react-intl'
import { book, NoReplyError } from '@/api/book'
import { getFailureText } from '@/api/getFailureText'
import type { UnitKey } from '@/api/orders'
import { type Delivery, OrderInStatus, ProcessName } from '@/constants'
import { toParagraphs } from '@/dialogs'
import { commonMessages, repeatMessages } from '@/i18n'
import type { ScreenNavigation } from '@/navigation/routes'
import { orderMessages } from '@/Screens/Orders/messages'
import { getProductListOnPallet, ordersInScanItem } from '@/Screens/Orders/ordersInApi'
import { useReceivingList } from '@/Screens/Orders/useReceivingList'
import { useRunningRequests } from '@/Screens/Orders/useRunningRequests'
import { ScreenLeftError, useScanQuestions } from '@/Screens/Orders/useScanQuestions'
import { useBarcodeScanner } from '@/scanning/barcodeInput'
import { decodeXhex } from '@/scanning/codes/hexToAscii'
import { findProcess } from '@/scanning/findProcess'
import { SECOND_PULL_MS } from '@/scanning/locationLabel'
import { useBarcodeTrigger } from '@/scanning/useBarcodeTrigger'
import { useReturnedCode } from '@/scanning/useReturnedCode'
import { useScanQueue } from '@/scanning/useScanQueue'
import { closeScan, type OpenScan, openScan } from '@/services/openScans/openScans'
import { type RootState, useAppSelector } from '@/store'
import { startStopwatch } from '@/utils/startStopwatch'
import { messages } from './messages'

const selectStartsInBoxMode = (state: RootState) =>
  !!findProcess(state.application.data?.processes, { name: ProcessName.OrdersIn })?.useBoxInput

/** The lines of one pallet, and the scans that are recorded on it. */
export function usePalletScanning(navigation: ScreenNavigation, palletId: string, opened?: Delivery) {
  const { formatMessage } = useIntl()
  const [delivery, setDelivery] = useState(opened)
  const [isBoxMode, setIsBoxMode] = useState(useAppSelector(selectStartsInBoxMode))
  const [isBusy, whileBusy] = useRunningRequests()
  // By code, how many posts got no reply: the service would not know their repeats from further units.
  const [unanswered] = useState(() => new Map<string, number>())
  const [getAgeMs] = useState(startStopwatch)
  const deliveryNumber = delivery?.deliveryNumber ?? ''
  const lines = useReceivingList(() => getProductListOnPallet(deliveryNumber, palletId))
  const place = formatMessage(messages.palletId, { palletId })
  const { showDialog, askForPacks, boxSheet } = useScanQuestions(navigation, place)
  // Boxes take turns at the one sheet. A single unit goes out at once: a slow reply must not hold up those behind it.
  const boxes = useScanQueue((scan: OpenScan) => handleScan(scan, true))
  function takeScan(code: string) {
    const scan = openScan(code, place)
    if (isBoxMode) boxes.add(scan)
    else void handleScan(scan, false)
  }
  useBarcodeScanner(takeScan, { isActivity: false, isList: true })
  useBarcodeTrigger()
  useReturnedCode(takeScan)

  async function post(scan: OpenScan, quantity: number, isEnquiry: boolean, unitKey?: UnitKey) {
    const { code } = scan
    try {
      const call = whileBusy(ordersInScanItem(code, palletId, deliveryNumber, quantity, isEnquiry, unitKey))
      const booking = book(call, formatMessage(repeatMessages.unanswered))
      scan.booking = booking
      return await booking
    } catch (error) {
      if (error instanceof NoReplyError) {
        unanswered.set(code, (unanswered.get(code) ?? 0) + 1)
        lines.reload()
      }
      throw error
    }
  }

  /** Asks once for each post of the code that got no reply. */
  async function isUnwantedRepeat(code: string) {
    const count = unanswered.get(code)
    if (!count) return false
    unanswered.set(code, count - 1)
    const question = toParagraphs(code, formatMessage(repeatMessages.question))
    const buttons = [formatMessage(repeatMessages.save), formatMessage(commonMessages.cancel)]
    return (await showDialog(formatMessage(repeatMessages.unanswered), question, buttons)) !== 0
  }

  async function receive(scan: OpenScan, isBox: boolean) {
    if (await isUnwantedRepeat(scan.code)) return
    let reply = await post(scan, 1, isBox)
    // An enquiry that names no pack may have been recorded: it is read like a recording, and never posted again.
    if (isBox && Number(reply?.data?.defaultQuantity)) {
      scan.booking = undefined
      const packs = await askForPacks({ barcode: scan.code, ...reply?.data })
      if (!packs) return
      reply = await post(scan, packs.quantity, false, packs.unitKey)
    }
    if (!reply?.data?.success) throw new Error(reply?.message)
    setDelivery((held) =>
      held?.status === OrderInStatus.PENDING ? { ...held, status: OrderInStatus.PROCESSING } : held,
    )
    lines.reload()
  }

  async function handleScan(scan: OpenScan, isBox: boolean) {
    if (scan.isCutOff) return
    try {
      scan.code = await decodeXhex(scan.code)
      // The label that has opened the pallet, read by a second pull of the trigger, is none of its goods.
      if (scan.code === palletId && getAgeMs() < SECOND_PULL_MS) return
      await receive(scan, isBox)
    } catch (error) {
      if (scan.isCutOff) return
      const reason = error instanceof ScreenLeftError ? formatMessage(messages.notReceived) : getFailureText(error)
      // The next scan does not wait for the button, so the text names the code.
      const text = toParagraphs(scan.code, reason)
      void showDialog(formatMessage(orderMessages.attention), text, [formatMessage(commonMessages.ok)])
    } finally {
      closeScan(scan)
    }
  }

  return {
    delivery,
    lines,
    isBusy,
    isBoxMode,
    toggleBoxMode: () => setIsBoxMode(!isBoxMode),
    boxSheet,
  }
}
