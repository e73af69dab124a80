import { useCallback } from 'react'
import { useIntl } from 'react-intl'
import type { FilterField, FilterSelection } from '@/Components/filterSelection'
import { OrderCard } from '@/Components/OrderCard/OrderCard'
import { getOrderColor } from '@/Components/OrderCard/orderColor'
import { OrderList } from '@/Components/OrderList/OrderList'
import { ScreenTitle } from '@/Components/ScreenTitle/ScreenTitle'
import { type CustomerOrder, OrderStatus } from '@/constants'
import { navigateTo } from '@/navigation/navigate'
import type { ScreenProps } from '@/navigation/routes'
import { useEvent } from '@/utils/useEvent'
import { messages } from './messages'
import { hasOtherFilters, toSelection, toStatusFilter } from './statusFilter'
import { useExitOrders } from './useExitOrders'

const sortLabels = {
  orderCode: messages.sortOrderCode,
  status: messages.sortOrderStatus,
  createdAt: messages.sortCreationDate,
  updatedAt: messages.sortLastUpdateDate,
  customerCode: messages.sortCustomerCode,
  _sku: messages.sortCode,
}

/** The orders of the property pick list, the wristband pick list or the departures. */
export function ExitProcessOrdersList({ navigation, route }: ScreenProps<{ title: string; processName: string }>) {
  const { formatMessage, formatDate } = useIntl()
  const { title, processName = '' } = route.params ?? {}
  const { list, query, changeQuery, filter, saveFilters } = useExitOrders(processName)

  const handleNavigation = useEvent(({ _id: orderId, orderCode: orderName, status: orderStatus }: CustomerOrder) => {
    // A second card, touched while the first order slides in, would give that one's entries its own id.
    if (navigation.isFocused())
      navigateTo('ExitProcessOrderDetails', { orderId, orderName, title, processName, orderStatus })
  })
  const ExitProcessItem = useCallback(
    ({ item, index }: { item: CustomerOrder; index: number }) => (
      <OrderCard
        code={item.orderCode}
        details={[item.customerCode, item.createdAt && formatDate(item.createdAt)].filter(Boolean).join(' | ')}
        color={getOrderColor({ status: item.status })}
        isEven={index % 2 === 1}
        onPress={() => handleNavigation(item)}
      />
    ),
    [formatDate, handleNavigation],
  )
  const filterFields: FilterField[] = [
    {
      name: 'status',
      label: formatMessage(messages.filterStatus),
      type: 'select',
      options: [
        { value: OrderStatus.pending, label: formatMessage(messages.filterPending) },
        { value: OrderStatus.processing, label: formatMessage(messages.filterProcessing) },
        { value: OrderStatus.fulfilled, label: formatMessage(messages.filterFulfilled) },
      ],
    },
  ]
  const handleFilterChange = (selection: FilterSelection) => saveFilters(toStatusFilter(selection, filterFields))

  return (
    <OrderList
      list={list}
      resultItem={ExitProcessItem}
      query={query}
      onQueryChange={changeQuery}
      sortOptions={Object.entries(sortLabels).map(([name, label]) => ({ name, label: formatMessage(label) }))}
      filterFields={filterFields}
      selectedFilters={toSelection(filter)}
      onFilterChange={handleFilterChange}
      hasActiveFilters={hasOtherFilters(filter)}
    >
      <ScreenTitle>{title}</ScreenTitle>
    </OrderList>
  )
}
