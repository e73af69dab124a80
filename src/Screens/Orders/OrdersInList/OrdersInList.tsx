/*
 * Shows the incoming deliveries in a list that can be sorted and filtered, and opens one of them.
 * The query behind the sort and filter choices comes from useOrderPages, which also says which
 * date field the rows show. A pressed row and a scanned number both end in openDelivery, which
 * hands the delivery itself to the next screen.
 */
import { useCallback } from 'react'
import { useIntl } from 'react-intl'
import { type ListOptions } from '@/Components/OrderList/listOptions'
import { OrderList } from '@/Components/OrderList/OrderList'
import { useOrderPages } from '@/Components/OrderList/useOrderPages'
import { BusyLayer } from '@/Components/ProcessScanParts/BusyLayer'
import { ScreenTitle } from '@/Components/ScreenTitle/ScreenTitle'
import { type Delivery, OrderInStatus } from '@/constants'
import { navigateTo } from '@/navigation/navigate'
import type { ScreenProps } from '@/navigation/routes'
import { useEventInFront } from '@/navigation/useEventInFront'
import { getAllOrdersIn } from '@/Screens/Orders/ordersInApi'
import { messages } from './messages'
import { OrdersInItem } from './OrdersInItem'
import { useDeliveryScan } from './useDeliveryScan'

/**
 * Each pair holds a key and the message that labels it. The keys here are names of delivery
 * fields, while those of the filters below are status values.
 */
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
export function OrdersInList({ route }: ScreenProps<{ title: string }>) {
  const { formatMessage } = useIntl()
  const { list, query, changeQuery, dateField } = useOrderPages(getAllOrdersIn)
  // A look-up that the user has walked away from opens nothing.
  const openDelivery = useEventInFront((order: Delivery) =>
    navigateTo('OrdersInDeliveries', { order, title: formatMessage(messages.title) }),
  )
  const isBusy = useDeliveryScan(openDelivery)
  // Gets a new identity only when the date field or openDelivery changes. The index counts from 0,
  // so the second row has index 1, 1 % 2 is 1, and it is drawn as even.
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
      sortOptions={sortOptions}
      filterOptions={filterOptions}
    >
      <ScreenTitle>{route.params?.title}</ScreenTitle>
      {isBusy && <BusyLayer />}
    </OrderList>
  )
}
