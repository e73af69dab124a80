import { useIntl } from 'react-intl'
import { getFailureText } from '@/api/getFailureText'
import { deleteSpecificPosOrder, getOrders } from '@/api/pos'
import { useOrderPages } from '@/Components/OrderList/useOrderPages'
import type { CustomerOrder } from '@/constants'
import { showAlert, showConfirmation } from '@/dialogs'
import { useBusy } from '@/utils/useBusy'
import { useEvent } from '@/utils/useEvent'
import { messages } from './messages'

/** One event's orders, loaded anew each time the screen comes to the front, and their deletion. */
export function usePosOrders(eventId: string) {
  const { formatMessage } = useIntl()
  const [isDeleting, whileDeleting] = useBusy()
  const pages = useOrderPages((...page) => getOrders(...page, eventId), eventId)

  const title = formatMessage(messages.attention)
  async function deleteOrder(orderId: string) {
    try {
      const reply = await deleteSpecificPosOrder(eventId, orderId)
      if (reply?.success) pages.list.setRows((orders) => orders.filter(({ _id }) => _id !== orderId))
    } catch (error) {
      showAlert({ title, message: getFailureText(error) })
    }
  }

  const askToDelete = useEvent(({ _id }: CustomerOrder) =>
    showConfirmation({
      title,
      message: formatMessage(messages.deleteQuestion),
      onSuccessPress: () => void whileDeleting(() => deleteOrder(_id)),
    }),
  )

  return { ...pages, isDeleting, askToDelete }
}
