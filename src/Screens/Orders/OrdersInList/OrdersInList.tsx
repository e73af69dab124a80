import { useCallback } from 'react'
import { useIntl } from 'react-intl'
import { getAllOrdersIn } from '@/api/ordersIn'
import { OrderList } from '@/Components/OrderList/OrderList'
import { type OrderQuery, useOrderQuery } from '@/Components/OrderList/useOrderQuery'
import { BusyLayer } from '@/Components/ProcessScanParts/BusyLayer'
import { ScreenTitle } from '@/Components/ScreenTitle/ScreenTitle'
import { tellLoadFailure } from '@/Components/tellLoadFailure'
import { type PagedList, usePagedList } from '@/Components/usePagedList'
import { type Delivery, OrderInStatus } from '@/constants'
import { navigateTo } from '@/navigation/navigate'
import type { ScreenProps } from '@/navigation/routes'
import { useIsScreenActive } from '@/navigation/useIsScreenActive'
import { type ListOptions, nameOptions } from '@/Screens/Orders/listOptions'
import { useEvent } from '@/utils/useEvent'
import { messages } from './messages'
import { OrdersInItem } from './OrdersInItem'
import { useDeliveryScan } from './useDeliveryScan'

const sortOptions: ListOptions = [
  ['deliveryNumber', messages.sortDeliveryNumber],
  ['status', messages.sortStatus],
  ['createdAt', messages.sortCreationDate],
  ['updatedAt', messages.sortLastUpdateDate],
  ['Supplier', messages.sortSupplier],
]

const filterOptions: ListOptions = [
  [OrderInStatus.PENDING, messages.filterPending],
  [OrderInStatus.PROCESSING, messages.filterProcessing],
  [OrderInStatus.PART_FULFILLED, messages.filterPartFulfilled],
  [OrderInStatus.FULFILLED, messages.filterFulfilled],
]

/** The incoming deliveries. One is opened by its row, or by a scan of its number. */
export function OrdersInList({ navigation, route }: ScreenProps<{ title: string }>) {
  const { formatMessage } = useIntl()
  const [query, changeQuery] = useOrderQuery()
  const list: PagedList<Delivery> = usePagedList<Delivery, OrderQuery>({
    query,
    fetchPage: ({ search, sort, order, status }, { offset }) => getAllOrdersIn(offset, search, sort, order, status),
    isActive: useIsScreenActive(),
    onFailed: (error, cause) => cause !== 'more' && tellLoadFailure(error, list.rows),
  })
  const openDelivery = useEvent((order: Delivery) => {
    // Not for a second row touched while the first slides in, nor for a look-up that the user has walked away from.
    if (navigation.isFocused()) navigateTo('OrdersInDeliveries', { order, title: formatMessage(messages.title) })
  })
  const isBusy = useDeliveryScan(openDelivery)
  const dateField = query.sort === 'updatedAt' ? 'updatedAt' : 'createdAt'
  const drawDelivery = useCallback(
    ({ item, index }: { item: Delivery; index: number }) => (
      <OrdersInItem item={item} date={item[dateField]} isEven={index % 2 === 1} onPress={openDelivery} />
    ),
    [dateField, openDelivery],
  )
  return (
    <OrderList
      list={list}
      resultItem={drawDelivery}
      query={query}
      onQueryChange={changeQuery}
      sortOptions={nameOptions(sortOptions, formatMessage)}
      filterOptions={nameOptions(filterOptions, formatMessage)}
    >
      <ScreenTitle>{route.params?.title}</ScreenTitle>
      {isBusy && <BusyLayer />}
    </OrderList>
  )
}
