/*
 * Counts scanned kit components against the loaded list, without sending anything to the service.
 * Camera, manual and scanner codes all go through one scan queue, which either raises a line's
 * count or refuses the code with an alert. The list is returned as it is, so the screen sees each
 * count as a change of its rows.
 */
import { useIntl } from 'react-intl'
import { getErrorText } from '@/api/errors'
import { getOrderKitDetails } from '@/api/orders'
import { tellLoadFailure } from '@/Components/tellLoadFailure'
import { useLoadedList } from '@/Components/useLoadedList'
import type { KitItem } from '@/constants'
import { toParagraphs } from '@/dialogs'
import { alert } from '@/platform/alert'
import { orderMessages } from '@/Screens/Orders/messages'
import { getRemaining } from '@/Screens/Orders/picking'
import { useBarcodeScanner } from '@/scanning/barcodeInput'
import { useBarcodeTrigger } from '@/scanning/useBarcodeTrigger'
import { useReturnedCode } from '@/scanning/useReturnedCode'
import { useScanQueue } from '@/scanning/useScanQueue'
import { messages } from './messages'

/**
 * A missing count is taken as 0, so the first scan makes it 1. The remaining quantity is tested on
 * the very rows being changed, which keeps a full line from being counted beyond its quantity.
 */
const withOneMore = (lines: KitItem[], code: string) =>
  lines.map((line) =>
    line.tag === code && getRemaining(line) > 0 ? { ...line, filledQuantity: (line.filledQuantity ?? 0) + 1 } : line,
  )

/** A kit's components, counted on the device alone: a reload brings the service's counts back. */
export function useKitCount(kitTag: string) {
  const { formatMessage } = useIntl()
  const lines = useLoadedList(() => getOrderKitDetails(kitTag), { onFailed: tellLoadFailure })
  const refuse = (code: string, text: string, title = orderMessages.attention) =>
    alert(formatMessage(title), toParagraphs(code, text), [{ text: formatMessage(messages.ok) }])

  const scans = useScanQueue(async (code) => {
    try {
      // The rows are awaited inside the try, so a failure to get them is told together with the
      // scanned code.
      const line = (await lines.getRows()).find(({ tag }) => tag === code)
      if (!line) refuse(code, formatMessage(orderMessages.notOnList))
      else if (getRemaining(line) > 0) lines.changeRows((rows) => withOneMore(rows, code))
      else refuse(code, formatMessage(messages.putBackToTheShelf), orderMessages.quantityAlreadyReached)
    } catch (error) {
      refuse(code, getErrorText(error))
    }
  })
  useBarcodeScanner(scans.add, { isList: true })
  useBarcodeTrigger()
  useReturnedCode(scans.add)
  return lines
}
