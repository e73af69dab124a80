/*
 * Lists customer orders page by page and opens the one that is tapped. useOrderPages holds the
 * list together with its query, and also names the date field to show, so the cards follow the
 * query's choice. The order's status is passed along on opening, and the details screen uses it to
 * decide whether the order is closed.
 */
import { useCallback } from 'react'
import { getOrders } from '@/api/orders'
import { OrderCard } from '@/Components/OrderCard/OrderCard'
import { getOrderColor } from '@/Components/OrderCard/orderColor'
import { getOrderOptions } from '@/Components/OrderList/listOptions'
import { OrderList } from '@/Components/OrderList/OrderList'
import { useOrderPages } from '@/Components/OrderList/useOrderPages'
import { ScreenTitle } from '@/Components/ScreenTitle/ScreenTitle'
import { type CustomerOrder } from '@/constants'
import { navigateTo } from '@/navigation/navigate'
import type { ScreenProps } from '@/navigation/routes'
import { useEventInFront } from '@/navigation/useEventInFront'
import { OrdersMessages as messages } from './messages'

/**
 * Built once, outside the component, so the list receives the same options on every render.
 */
const options = getOrderOptions(messages)

/** The customer orders to be picked. They are loaded anew each time the screen comes to the front. */
export function Orders({ route }: ScreenProps<{ title: string }>) {
  const { title } = route.params ?? {}
  const { list, query, changeQuery, dateField } = useOrderPages(getOrders)
  const openOrder = useEventInFront(({ _id: orderId, orderCode: orderName, status: orderStatus }: CustomerOrder) =>
    navigateTo('OrderDetails', { orderId, orderName, title, orderStatus }),
  )
  // Depends on dateField because each card shows the date under that name; without it the cards
  // would keep showing the earlier field.
  const OrderResultItem = useCallback(
    ({ item, index }: { item: CustomerOrder; index: number }) => (
      <Order item={item} date={item[dateField]} isEven={index % 2 === 1} onPress={openOrder} />
    ),
    [dateField, openOrder],
  )
  return (
    <OrderList list={list} resultItem={OrderResultItem} query={query} onQueryChange={changeQuery} {...options}>
      <ScreenTitle>{title}</ScreenTitle>
    </OrderList>
  )
}

interface OrderProps {
  item: CustomerOrder
  date?: string
  isEven: boolean
  onPress: (order: CustomerOrder) => void
}

/**
 * An empty customer name is turned into undefined, so the card gets no party instead of a blank
 * one.
 */
function Order({ item, date, isEven, onPress }: OrderProps) {
  return (
    <OrderCard
      code={item.orderCode}
      party={item.customerName || undefined}
      date={date}
      color={getOrderColor(item)}
      isEven={isEven}
      onPress={() => onPress(item)}
    />
  )
}
