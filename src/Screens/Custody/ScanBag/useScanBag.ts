/*
 * Keeps the scanned bag code, looks it up and decides whether the user may go on with it. A scan
 * sets the code, the code drives the lookup, and the refusal is derived from the answer on each
 * render, so it cannot lag behind.
 */
import { useState } from 'react'
import { useIntl } from 'react-intl'
import { getProductLocationList } from '@/api/inventory'
import { throwUnsuccessful } from '@/api/throwRefusal'
import { ProcessName } from '@/constants'
import { showAlert } from '@/dialogs'
import { navigateTo } from '@/navigation/navigate'
import { tellPropertyNotFound } from '@/Screens/Custody/lookups'
import { custodyMessages } from '@/Screens/Custody/messages'
import { useCustodyScan } from '@/Screens/Custody/useCustodyScan'
import { useLookup } from '@/Screens/Custody/useLookup'
import { messages } from './messages'

/**
 * An unsuccessful answer is turned into a throw here, so that it counts as a failed lookup and not
 * as a found bag.
 */
async function locate(tag: string) {
  const answer = await getProductLocationList({ tag })
  throwUnsuccessful(answer)
  return answer
}

/** Takes a bag's code and finds out where the bag is, and whether it is one. */
export function useScanBag() {
  const { formatMessage } = useIntl()
  const [bagBarcode, setBagBarcode] = useState('')
  const { invalidCodePopup } = useCustodyScan(ProcessName.ChangeBagOwner, setBagBarcode)
  const { answer, isLoading } = useLookup(bagBarcode, locate, tellPropertyNotFound)

  // An answer may be plain text, which is itself the refusal and has no flags to read. Of the
  // flags, the wrist band comes first: a tag with both set is refused as a wrist band. An empty
  // string means no refusal.
  function getRefusal() {
    if (typeof answer === 'string') return answer
    if (answer?.isWristBand) return formatMessage(messages.scannedTagIsWristBand)
    return answer?.isLocation ? formatMessage(messages.scannedTagIsLocation) : ''
  }
  const refusal = getRefusal()

  function goOn() {
    if (refusal) showAlert({ title: formatMessage(custodyMessages.attention), message: refusal })
    else navigateTo('ChangeBagOwnerScreen', { bagBarcode, details: answer })
  }

  // Details are given only for an object, so the screen never reads fields from a text answer.
  return {
    bagBarcode,
    details: typeof answer === 'string' ? undefined : answer,
    refusal,
    clear: () => setBagBarcode(''),
    goOn,
    isLoading,
    invalidCodePopup,
  }
}
