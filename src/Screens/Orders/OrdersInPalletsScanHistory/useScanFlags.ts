/*
 * Keeps a line's scans in local state and changes a flag there once the service has accepted it.
 * The selection is stored as an id and looked up on each render, so `selected` is the current
 * object even after its flag has changed.
 */
import { useState } from 'react'
import { useIntl } from 'react-intl'
import { getFailureText } from '@/api/getFailureText'
import { throwRefusal } from '@/api/throwRefusal'
import type { Label, PalletLine } from '@/constants'
import { showAlert } from '@/dialogs'
import { orderMessages } from '@/Screens/Orders/messages'
import { ordersInUpdateFlag } from '@/Screens/Orders/ordersInApi'
import { useBusy } from '@/utils/useBusy'

/** The scans of one line, the one that is selected, and its flag. */
export function useScanFlags(line?: PalletLine) {
  const { formatMessage } = useIntl()
  // The line is read on the first render only; a different line passed later would not replace
  // these scans.
  const [scans, setScans] = useState(line?.scannedInfo ?? [])
  const [selectedId, select] = useState<string>()
  const [isBusy, whileBusy] = useBusy()
  const selected = scans.find(({ _id }) => _id === selectedId)

  async function sendFlag(label?: Label) {
    // With no scan selected there is nothing to flag, and no request is sent.
    if (!line || !selected) return
    const { SKU: sku, PalletID, deliveryNumber } = line
    const hasScannedException = {
      flagColourCode: label?.color ?? '',
      flagColourId: label?._id ?? '',
      flagName: label?.text ?? '',
    }
    try {
      const reply = await ordersInUpdateFlag({
        sku,
        PalletID,
        deliveryNumber,
        scannedId: selected._id,
        hasScannedException,
      })
      select(undefined) // only with an answer: without one the user will want to try again
      throwRefusal(reply)
      // An answer without success counts as a failure too, so the shown flag changes only after a
      // confirmed update.
      if (!reply?.data?.success) throw new Error(reply?.message)
      // Replaces just the scan that was sent, by a copy; the others keep their identity.
      setScans((held) => held.map((scan) => (scan === selected ? { ...scan, hasScannedException } : scan)))
    } catch (error) {
      showAlert({ title: formatMessage(orderMessages.attention), message: getFailureText(error) })
    }
  }

  /** Without a label the flag is removed. */
  const onLabelSave = (label?: Label) => void whileBusy(() => sendFlag(label))

  return { scans, selected, select, isBusy, onLabelSave }
}
