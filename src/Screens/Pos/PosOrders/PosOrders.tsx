import { useCallback } from 'react'
import { useIntl } from 'react-intl'
import { getOrderOptions } from '@/Components/OrderList/listOptions'
import { OrderList } from '@/Components/OrderList/OrderList'
import { BusyLayer } from '@/Components/ProcessScanParts/BusyLayer'
import { ScreenTitle } from '@/Components/ScreenTitle/ScreenTitle'
import { type CustomerOrder } from '@/constants'
import { navigateTo } from '@/navigation/navigate'
import type { ScreenProps } from '@/navigation/routes'
import { useEventInFront } from '@/navigation/useEventInFront'
import { messages } from './messages'
import { PosOrder } from './PosOrder'
import { usePosOrders } from './usePosOrders'

const options = getOrderOptions(messages)

interface Params {
  eventId: string
  eventName: string
  title: string
  /** Needs no handling: every return to the list loads it anew. */
  reload: boolean
}

/** The sales and returns of one event. */
export function PosOrders({ route }: ScreenProps<Params>) {
  const { formatMessage } = useIntl()
  const { eventId = '', eventName, title } = route.params ?? {}
  const { list, query, changeQuery, dateField, isDeleting, askToDelete } = usePosOrders(eventId)

  const openOrder = useEventInFront((order: CustomerOrder) =>
    navigateTo('PosOrderDetails', {
      orderId: order._id,
      orderName: order.orderCode,
      orderStatus: order.status,
      isReturn: order.isReturn,
      title,
      customerCode: order.customer?.name ?? '',
      eventId: order.eventId,
    }),
  )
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
  return (
    <OrderList list={list} resultItem={renderOrder} query={query} onQueryChange={changeQuery} {...options}>
      <ScreenTitle buttons={[{ label: formatMessage(messages.newOrder), color: 'blue', onPress: startOrder }]}>
        {eventName}
      </ScreenTitle>
      {isDeleting && <BusyLayer />}
    </OrderList>
  )
}
