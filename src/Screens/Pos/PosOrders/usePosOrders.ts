import { useIntl } from 'react-intl'
import { getFailureText } from '@/api/getFailureText'
import { deleteSpecificPosOrder, getOrders } from '@/api/pos'
import { type OrderQuery, useOrderQuery } from '@/Components/OrderList/useOrderQuery'
import { tellLoadFailure } from '@/Components/tellLoadFailure'
import { type PagedList, usePagedList } from '@/Components/usePagedList'
import type { CustomerOrder } from '@/constants'
import { useIsScreenActive } from '@/navigation/useIsScreenActive'
import { showAlert, showConfirmation } from '@/platform/alert/dialogs'
import { useBusy } from '@/utils/useBusy'
import { useEvent } from '@/utils/useEvent'
import { messages } from './messages'

/** One event's orders, loaded anew each time the screen comes to the front, and their deletion. */
export function usePosOrders(eventId: string) {
  const { formatMessage } = useIntl()
  const [query, changeQuery] = useOrderQuery()
  const [isDeleting, whileDeleting] = useBusy()
  const list: PagedList<CustomerOrder> = usePagedList<CustomerOrder, OrderQuery & { eventId: string }>({
    query: { ...query, eventId },
    fetchPage: ({ search, sort, order, status, eventId }, { offset }) =>
      getOrders(offset, search, sort, order, status, eventId),
    isActive: useIsScreenActive(),
    onFailed: (error, cause) => cause !== 'more' && tellLoadFailure(error, list.rows),
  })

  const title = formatMessage(messages.attention)
  async function deleteOrder(orderId: string) {
    try {
      const reply = await deleteSpecificPosOrder(eventId, orderId)
      if (reply?.success) list.setRows((orders) => orders.filter(({ _id }) => _id !== orderId))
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

  return { list, query, changeQuery, isDeleting, askToDelete }
}
