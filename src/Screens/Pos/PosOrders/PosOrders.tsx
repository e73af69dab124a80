import { useCallback } from 'react'
import { type MessageDescriptor, useIntl } from 'react-intl'
import { OrderList } from '@/Components/OrderList/OrderList'
import { BusyLayer } from '@/Components/ProcessScanParts/BusyLayer'
import { ScreenTitle } from '@/Components/ScreenTitle/ScreenTitle'
import { type CustomerOrder, OrderStatus } from '@/constants'
import { navigateTo } from '@/navigation/navigate'
import type { ScreenProps } from '@/navigation/routes'
import { useEvent } from '@/utils/useEvent'
import { messages } from './messages'
import { PosOrder } from './PosOrder'
import { usePosOrders } from './usePosOrders'

type Options = [name: string, label: MessageDescriptor][]

const sortOptions: Options = [
  ['orderCode', messages.sortOrderCode],
  ['status', messages.sortOrderStatus],
  ['createdAt', messages.sortCreationDate],
  ['updatedAt', messages.sortLastUpdateDate],
  ['customerCode', messages.sortCustomerCode],
  ['_sku', messages.sortCode],
]

const filterOptions: Options = [
  [OrderStatus.pending, messages.filterPending],
  [OrderStatus.processing, messages.filterProcessing],
  [OrderStatus.fulfilled, messages.filterFulfilled],
]

interface Params {
  eventId: string
  eventName: string
  title: string
  /** Needs no handling: every return to the list loads it anew. */
  reload: boolean
}

/** The sales and returns of one event. */
export function PosOrders({ navigation, route }: ScreenProps<Params>) {
  const { formatMessage } = useIntl()
  const { eventId = '', eventName, title } = route.params ?? {}
  const { list, query, changeQuery, isDeleting, askToDelete } = usePosOrders(eventId)
  const dateField = query.sort === 'updatedAt' ? 'updatedAt' : 'createdAt'

  const openOrder = useEvent((order: CustomerOrder) => {
    // A second card, touched while the first order slides in, would give that one's lines its own id.
    if (!navigation.isFocused()) return
    navigateTo('PosOrderDetails', {
      orderId: order._id,
      orderName: order.orderCode,
      orderStatus: order.status,
      isReturn: order.isReturn,
      title,
      customerCode: order.customer?.name ?? '',
      eventId: order.eventId,
    })
  })
  const startOrder = () => navigateTo('PosOrdersCheck', { title: eventName, name: eventId })

  const renderOrder = useCallback(
    ({ item, index }: { item: CustomerOrder; index: number }) => (
      <PosOrder
        order={item}
        date={item[dateField]}
        isEven={index % 2 === 1}
        onPress={openOrder}
        onDelete={askToDelete}
      />
    ),
    [dateField, openOrder, askToDelete],
  )
  const named = (options: Options) => options.map(([name, label]) => ({ name, label: formatMessage(label) }))
  return (
    <OrderList
      list={list}
      resultItem={renderOrder}
      query={query}
      onQueryChange={changeQuery}
      sortOptions={named(sortOptions)}
      filterOptions={named(filterOptions)}
    >
      <ScreenTitle buttons={[{ label: formatMessage(messages.newOrder), color: 'blue', onPress: startOrder }]}>
        {eventName}
      </ScreenTitle>
      {isDeleting && <BusyLayer />}
    </OrderList>
  )
}
