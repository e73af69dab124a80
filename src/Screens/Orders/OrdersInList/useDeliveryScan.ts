/*
 * Turns a scan into a found delivery: the code is decoded, searched for and the match given to
 * onFound. An empty result, a refusal or a failure ends in an alert instead.
 */
import { useIntl } from 'react-intl'
import { getFailureText } from '@/api/getFailureText'
import { throwRefusal } from '@/api/throwRefusal'
import type { Delivery } from '@/constants'
import { showAlert } from '@/dialogs'
import { getAllOrdersIn } from '@/Screens/Orders/ordersInApi'
import { useBarcodeScanner } from '@/scanning/barcodeInput'
import { decodeXhex } from '@/scanning/codes/hexToAscii'
import { useBarcodeTrigger } from '@/scanning/useBarcodeTrigger'
import { useBusy } from '@/utils/useBusy'
import { messages } from './messages'

/** Looks a scanned delivery number up, one at a time. True while it does. */
export function useDeliveryScan(onFound: (delivery: Delivery) => void) {
  const { formatMessage } = useIntl()
  const [isBusy, whileBusy] = useBusy()
  const tell = (message: string) => showAlert({ title: formatMessage(messages.attention), message })

  async function lookUp(scanned: string) {
    try {
      // Decoding stands inside the try, so a failure here is told to the user like a failed
      // request.
      const code = await decodeXhex(scanned)
      const answer = await getAllOrdersIn(0, code, '', 1, '')
      throwRefusal(answer)
      // The search also finds the longer numbers that hold this one.
      const found = answer?.data?.find(({ deliveryNumber }) => deliveryNumber === code) ?? answer?.data?.[0]
      // An exact match wins: a scan of 12 that finds 123 and 12 gives 12. Without one the first
      // result is taken, so only an empty or absent list counts as not found.
      if (found) onFound(found)
      else tell(formatMessage(messages.deliveryNotFound, { delivery: code }))
    } catch (error) {
      tell(getFailureText(error))
    }
  }

  useBarcodeScanner((code) => whileBusy(() => lookUp(code)), { isActivity: false })
  useBarcodeTrigger()
  return isBusy
}
