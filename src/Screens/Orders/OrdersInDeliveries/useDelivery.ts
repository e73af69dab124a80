/*
 * Holds an open delivery and runs its two kinds of work, finding a scanned pallet and closing,
 * under one busy flag. Both go through attempt, which turns a thrown error into an alert, so the
 * steps inside simply throw. A found pallet is opened the same way as a tapped one.
 */
import { useRef, useState } from 'react'
import { useIntl } from 'react-intl'
import { getFailureText } from '@/api/getFailureText'
import { throwRefusal } from '@/api/throwRefusal'
import type { Delivery, DeliveryPallet } from '@/constants'
import { showAlert, toParagraphs } from '@/dialogs'
import { navigateTo } from '@/navigation/navigate'
import { useEventInFront } from '@/navigation/useEventInFront'
import { toast } from '@/platform/toast'
import { getOrderInDetails, ordersInCloseDelivery } from '@/Screens/Orders/ordersInApi'
import { useReceivingList } from '@/Screens/Orders/useReceivingList'
import { useBarcodeScanner } from '@/scanning/barcodeInput'
import { decodeXhex } from '@/scanning/codes/hexToAscii'
import { scanMessages } from '@/scanning/messages'
import { useBarcodeTrigger } from '@/scanning/useBarcodeTrigger'
import { useBusy } from '@/utils/useBusy'
import { messages } from './messages'

/** An open delivery: its pallets, the way into one of them, and its closing. */
export function useDelivery(opened?: Delivery) {
  const { formatMessage } = useIntl()
  // The opened delivery is only the starting value; afterwards the copy held here counts, and
  // closing updates its status.
  const [delivery, setDelivery] = useState(opened)
  const [isAskingToClose, setIsAskingToClose] = useState(false)
  const [isBusy, whileBusy] = useBusy()
  const deliveryNumber = delivery?.deliveryNumber ?? ''
  const pallets = useReceivingList(() => getOrderInDetails(deliveryNumber))

  // Errors are caught inside whileBusy, so a failed attempt still ends normally and a scan that
  // was looked up in vain is not also reported as not added.
  const attempt = (work: () => Promise<void>) =>
    whileBusy(() =>
      work().catch((error) => showAlert({ title: formatMessage(messages.attention), message: getFailureText(error) })),
    )

  // The closing question is withdrawn first, so it is not waiting on this screen when the user
  // returns from the pallet.
  const openPallet = useEventInFront((pallet: DeliveryPallet) => {
    setIsAskingToClose(false)
    navigateTo('OrdersInPallets', { pallet, order: delivery })
  })

  // The code whose lookup began last. A repeat read of that label while it is being looked up is
  // passed over without a toast, whereas a different code gets one.
  const lookedUp = useRef('')
  async function openScanned(scanned: string) {
    lookedUp.current = scanned
    const code = await decodeXhex(scanned)
    const pallet = (await pallets.getRows()).find(({ _id }) => _id === code)
    if (!pallet && code === deliveryNumber) return // the label that has opened the delivery, read twice
    if (!pallet) throw new Error(toParagraphs(code, formatMessage(messages.palletNotFound)))
    openPallet(pallet)
  }
  async function handleScan(code: string) {
    const isTaken = await attempt(() => openScanned(code))
    // The scanner has beeped all the same: goods scanned right after their pallet's label would be taken for received.
    if (!isTaken && code !== lookedUp.current) toast.error(formatMessage(scanMessages.notAdded, { code }))
  }
  useBarcodeScanner((code) => void handleScan(code), { isActivity: false })
  useBarcodeTrigger()

  // The steps run from general to specific: a refusal throws first, then a reply without a status.
  // The held delivery changes only after both checks, so a failed closing leaves it as it was and
  // the button available.
  async function close() {
    setIsAskingToClose(false)
    const reply = await ordersInCloseDelivery(deliveryNumber)
    throwRefusal(reply)
    const status = reply?.data?.status
    if (!status) throw new Error(reply?.message)
    setDelivery((held) => held && { ...held, status })
  }

  return {
    delivery,
    pallets,
    isBusy,
    openPallet,
    isAskingToClose,
    setIsAskingToClose,
    close: () => void attempt(close),
  }
}
