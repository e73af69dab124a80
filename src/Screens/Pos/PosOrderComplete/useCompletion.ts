/*
 * Holds the state of the completion form and decides when an order counts as confirmed. `confirm`
 * asks for the first thing that is missing, name before signature, and reports success only after
 * its two reads have worked.
 */
import { useRef, useState } from 'react'
import { type MessageDescriptor, useIntl } from 'react-intl'
import { getInventoryApiUrl } from '@/api/environments'
import { readToken } from '@/api/session'
import type { SignaturePadHandle } from '@/Components/SignaturePad/SignaturePad'
import { ProcessName } from '@/constants'
import { showAlert } from '@/dialogs'
import { navigateTo } from '@/navigation/navigate'
import { posOrderMessages } from '@/Screens/Pos/messages'
import { useBarcodeScanner } from '@/scanning/barcodeInput'
import { useOrderUpdates } from '@/services/liveUpdates/useOrderUpdates'
import { useBusy } from '@/utils/useBusy'
import { messages } from './messages'

/** Takes the customer's name and signature. Neither leaves the device, and the order keeps its status. */
export function useCompletion(orderId: string, eventId?: string) {
  const { formatMessage } = useIntl()
  const pad = useRef<SignaturePadHandle>(null)
  const [name, setName] = useState('')
  const [signature, setSignature] = useState<'none' | 'drawn' | 'saved'>('none')
  const [isBusy, whileBusy] = useBusy()

  useOrderUpdates(orderId)
  // The code is ignored: whatever is scanned here gets the same refusal.
  useBarcodeScanner(() =>
    showAlert({ title: formatMessage(posOrderMessages.attention), message: formatMessage(messages.notOnList) }),
  )

  function saveSignature() {
    pad.current?.saveImage()
    // With an empty pad the state stays 'none', so `confirm` asks for a signature, not for saving
    // one.
    if (signature === 'drawn') setSignature('saved')
  }

  const tell = (message: MessageDescriptor) => showAlert({ message: formatMessage(message) })

  async function confirm() {
    if (!name) return tell(messages.enterName)
    if (signature === 'none') return tell(messages.enterSignature)
    if (signature === 'drawn') return tell(messages.saveSignature)
    try {
      // Nothing is sent, but a device that cannot read its sign-in confirms no order.
      await Promise.all([readToken(), getInventoryApiUrl()])
    } catch {
      return tell(messages.uploadFailed)
    }
    showAlert({
      title: formatMessage(messages.orderConfirmed),
      message: formatMessage(messages.orderPlaced),
      // The alert is not awaited, so the busy state ends while it is still open.
      onSuccessPress: () => navigateTo('PosOrders', { eventName: ProcessName.POS, eventId, reload: true }),
    })
  }

  return {
    pad,
    name,
    setName,
    // A stroke after saving leads back to 'drawn', and the signature must be saved again.
    beginStroke: () => setSignature('drawn'),
    saveSignature,
    isBusy,
    confirm: () => whileBusy(confirm),
  }
}
