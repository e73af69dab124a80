/*
 * Shows the orders of one custody process in a list that can be searched, sorted and filtered, and
 * opens an order's details on a tap. The process name in the route decides what useExitOrders
 * loads. Its filter becomes the sheet's selection on the way in, and the sheet's answer becomes a
 * filter again before it is saved.
 */
import { useCallback } from 'react'
import { useIntl } from 'react-intl'
import type { FilterField, FilterSelection } from '@/Components/filterSelection'
import { OrderCard } from '@/Components/OrderCard/OrderCard'
import { getOrderColor } from '@/Components/OrderCard/orderColor'
import { getOrderOptions } from '@/Components/OrderList/listOptions'
import { OrderList } from '@/Components/OrderList/OrderList'
import { ScreenTitle } from '@/Components/ScreenTitle/ScreenTitle'
import { type CustomerOrder } from '@/constants'
import { navigateTo } from '@/navigation/navigate'
import type { ScreenProps } from '@/navigation/routes'
import { useEventInFront } from '@/navigation/useEventInFront'
import { messages } from './messages'
import { hasOtherFilters, toSelection, toStatusFilter } from './statusFilter'
import { useExitOrders } from './useExitOrders'

/**
 * These depend on the message descriptors alone, so they are worked out once when the module
 * loads; the texts are formatted at render, in the user's language.
 */
const { sortOptions, filterOptions } = getOrderOptions(messages)

/** The orders of the property pick list, the wristband pick list or the departures. */
export function ExitProcessOrdersList({ route }: ScreenProps<{ title: string; processName: string }>) {
  const { formatMessage } = useIntl()
  // Without params the process name is empty, and useExitOrders then asks with an empty kind.
  const { title, processName = '' } = route.params ?? {}
  const { list, query, changeQuery, filter, saveFilters } = useExitOrders(processName)

  const handleNavigation = useEventInFront(
    ({ _id: orderId, orderCode: orderName, status: orderStatus }: CustomerOrder) =>
      navigateTo('ExitProcessOrderDetails', { orderId, orderName, title, processName, orderStatus }),
  )
  // Keeps its identity for as long as handleNavigation does, so a render of the screen does not by
  // itself hand the list a new row. The index starts at zero: index 1, the second row, is the
  // first to be even.
  const ExitProcessItem = useCallback(
    ({ item, index }: { item: CustomerOrder; index: number }) => (
      <OrderCard
        code={item.orderCode}
        party={item.customerCode || undefined}
        date={item.createdAt}
        color={getOrderColor({ status: item.status })}
        isEven={index % 2 === 1}
        onPress={() => handleNavigation(item)}
      />
    ),
    [handleNavigation],
  )
  const filterFields: FilterField[] = [
    {
      name: 'status',
      label: formatMessage(messages.filterStatus),
      type: 'select',
      options: filterOptions.map(([value, label]) => ({ value, label: formatMessage(label) })),
    },
  ]
  // An emptied sheet does not lift the filter: toStatusFilter falls back to pending and
  // processing.
  const handleFilterChange = (selection: FilterSelection) => saveFilters(toStatusFilter(selection, filterFields))

  return (
    <OrderList
      list={list}
      resultItem={ExitProcessItem}
      query={query}
      onQueryChange={changeQuery}
      sortOptions={sortOptions}
      filterFields={filterFields}
      selectedFilters={toSelection(filter)}
      onFilterChange={handleFilterChange}
      hasActiveFilters={hasOtherFilters(filter)}
    >
      <ScreenTitle>{title}</ScreenTitle>
    </OrderList>
  )
}
