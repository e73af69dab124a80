import { useState } from 'react'
import { useIntl } from 'react-intl'
import { getProductLocationList } from '@/api/inventory'
import { ProcessName } from '@/constants'
import { navigateTo } from '@/navigation/navigate'
import { showAlert } from '@/platform/alert/dialogs'
import { explainNotFound } from '@/Screens/Custody/lookups'
import { custodyMessages } from '@/Screens/Custody/messages'
import { useCustodyScan } from '@/Screens/Custody/useCustodyScan'
import { useLookup } from '@/Screens/Custody/useLookup'
import { messages } from './messages'

/** Takes a bag's code and finds out where the bag is, and whether it is one. */
export function useScanBag() {
  const { formatMessage } = useIntl()
  const [bagBarcode, setBagBarcode] = useState('')
  const { invalidCodePopup } = useCustodyScan(ProcessName.ChangeBagOwner, setBagBarcode)
  const { answer, isLoading } = useLookup(
    bagBarcode,
    (tag) => getProductLocationList({ tag }),
    (error) =>
      showAlert({
        title: formatMessage(custodyMessages.propertyNotFound),
        message: explainNotFound(custodyMessages.propertyNotFoundDesc, error),
      }),
  )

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
