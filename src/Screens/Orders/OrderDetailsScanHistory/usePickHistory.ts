import { useState } from 'react'
import { useIntl } from 'react-intl'
import { getErrorText } from '@/api/errors'
import { getOrderItemScanHistory, postOrderItemPutBack } from '@/api/orders'
import { throwRefusal } from '@/api/throwRefusal'
import { useLoadedList } from '@/Components/useLoadedList'
import { showAlert, showConfirmation } from '@/dialogs'
import type { ScreenNavigation } from '@/navigation/routes'
import { orderMessages } from '@/Screens/Orders/messages'
import { useEvent } from '@/utils/useEvent'
import { messages } from './messages'

export interface PickedLine {
  orderId: string
  orderItemId: string
  /** Called after every attempt: even one without a clear answer may have changed the line. */
  onPutBack: () => void
}

/** The picks of one line, and putting one of them back. */
export function usePickHistory(
  navigation: ScreenNavigation,
  { orderId = '', orderItemId = '', onPutBack }: Partial<PickedLine>,
) {
  const { formatMessage } = useIntl()
  const [isBusy, setIsBusy] = useState(false)
  const entries = useLoadedList(() => getOrderItemScanHistory(orderId, orderItemId), {
    onFailed: (error) => showAlert({ message: getErrorText(error) }),
  })
  const title = formatMessage(orderMessages.attention)

  const isPutBack = async (entryId: string) =>
    (await entries.getRows({ isFresh: true })).some(({ _id, status }) => _id === entryId && status === 'returned')

  async function putBack(entryId: string) {
    setIsBusy(true)
    try {
      const reply = await postOrderItemPutBack(entryId)
      if (!reply) return entries.reload()
      // A text may be "OK" as well as a refusal: the history tells which.
      if (typeof reply !== 'string' || !(await isPutBack(entryId))) throwRefusal(reply)
      if (navigation.isFocused()) navigation.goBack()
    } catch (error) {
      showAlert({ title, message: getErrorText(error) })
    } finally {
      setIsBusy(false)
      onPutBack?.()
    }
  }

  const askToPutBack = useEvent((entryId: string) =>
    showConfirmation({
      title,
      message: formatMessage(messages.putBackConfirmation),
      onSuccessPress: () => void putBack(entryId),
    }),
  )

  return { entries, isBusy, askToPutBack }
}
