import { useCallback } from 'react'
import { useIntl } from 'react-intl'
import { getOrders } from '@/api/orders'
import { OrderCard } from '@/Components/OrderCard/OrderCard'
import { getOrderColor } from '@/Components/OrderCard/orderColor'
import { OrderList } from '@/Components/OrderList/OrderList'
import { type OrderQuery, useOrderQuery } from '@/Components/OrderList/useOrderQuery'
import { ScreenTitle } from '@/Components/ScreenTitle/ScreenTitle'
import { tellLoadFailure } from '@/Components/tellLoadFailure'
import { type PagedList, usePagedList } from '@/Components/usePagedList'
import { type CustomerOrder, OrderStatus } from '@/constants'
import { navigateTo } from '@/navigation/navigate'
import type { ScreenProps } from '@/navigation/routes'
import { useIsScreenActive } from '@/navigation/useIsScreenActive'
import { type ListOptions, nameOptions } from '@/Screens/Orders/listOptions'
import { useEvent } from '@/utils/useEvent'
import { OrdersMessages as messages } from './messages'

const sortOptions: ListOptions = [
  ['orderCode', messages.sortOrderCode],
  ['status', messages.sortOrderStatus],
  ['createdAt', messages.sortCreationDate],
  ['updatedAt', messages.sortLastUpdateDate],
  ['customerCode', messages.sortCustomerCode],
  ['_sku', messages.sortCode],
]

const filterOptions: ListOptions = [
  [OrderStatus.pending, messages.filterPending],
  [OrderStatus.processing, messages.filterProcessing],
  [OrderStatus.fulfilled, messages.filterFulfilled],
]

/** The customer orders to be picked. They are loaded anew each time the screen comes to the front. */
export function Orders({ navigation, route }: ScreenProps<{ title: string }>) {
  const { formatMessage } = useIntl()
  const { title } = route.params ?? {}
  const [query, changeQuery] = useOrderQuery()
  const list: PagedList<CustomerOrder> = usePagedList<CustomerOrder, OrderQuery>({
    query,
    fetchPage: ({ search, sort, order, status }, { offset }) => getOrders(offset, search, sort, order, status),
    isActive: useIsScreenActive(),
    onFailed: (error, cause) => cause !== 'more' && tellLoadFailure(error, list.rows),
  })
  const dateField = query.sort === 'updatedAt' ? 'updatedAt' : 'createdAt'
  const openOrder = useEvent(({ _id: orderId, orderCode: orderName, status: orderStatus }: CustomerOrder) => {
    // A second card, touched while the first order slides in, would give that one's lines its own id.
    if (navigation.isFocused()) navigateTo('OrderDetails', { orderId, orderName, title, orderStatus })
  })
  const OrderResultItem = useCallback(
    ({ item, index }: { item: CustomerOrder; index: number }) => (
      <Order item={item} date={item[dateField]} isEven={index % 2 === 1} onPress={openOrder} />
    ),
    [dateField, openOrder],
  )
  return (
    <OrderList
      list={list}
      resultItem={OrderResultItem}
      query={query}
      onQueryChange={changeQuery}
      sortOptions={nameOptions(sortOptions, formatMessage)}
      filterOptions={nameOptions(filterOptions, formatMessage)}
    >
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

function Order({ item, date, isEven, onPress }: OrderProps) {
  const { formatDate } = useIntl()
  return (
    <OrderCard
      code={item.orderCode}
      details={[item.customerName, date && formatDate(date)].filter(Boolean).join(' | ')}
      color={getOrderColor(item)}
      isEven={isEven}
      onPress={() => onPress(item)}
    />
  )
}
