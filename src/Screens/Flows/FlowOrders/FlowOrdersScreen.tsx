/*
 * Puts together the list of a flow's orders: `useFlowList` supplies rows and query, `useOpenOrder`
 * opens the pressed one, and `FlowList` gets both along with texts, filters, sort options and the
 * create form. Each order is drawn by a memoised row that turns it into the title, subtitle,
 * status and progress of a `FlowListRow`.
 */
import { memo } from 'react'
import { type IntlShape, useIntl } from 'react-intl'
import { getFlowOrders } from '@/api/flows'
import type { FilterField, SortOption } from '@/Components/filterSelection'
import type { Flow, FlowOrder } from '@/constants'
import type { ScreenProps } from '@/navigation/routes'
import { FlowList } from '../FlowList/FlowList'
import { formatCreatedAt } from '../FlowList/formatCreatedAt'
import { useFlowList } from '../FlowList/useFlowList'
import { FlowListRow } from '../FlowListRow/FlowListRow'
import { CreateOrder } from './CreateOrder'
import { messages } from './messages'
import { getOrderProgress, getOrderStatus } from './orderRow'
import { useOpenOrder } from './useOpenOrder'

/** The orders of one flow. */
export function FlowOrdersScreen({ navigation, route }: ScreenProps<{ flow: Flow }>) {
  const intl = useIntl()
  const flow = route.params?.flow
  // The prefix and the flow's id form the key under which the query is stored. Changing the prefix
  // would lose the filters users have saved.
  const list = useFlowList('flowOrdersFilters-', flow?._id, getFlowOrders)
  const { isOpening, openOrder } = useOpenOrder(navigation, flow)
  return (
    <FlowList
      flow={flow}
      list={list}
      renderRow={(order, isLast) => <OrderRow order={order} steps={flow?.steps} isLast={isLast} onOpen={openOrder} />}
      texts={messages}
      filterOptions={getFilterOptions(intl)}
      sortOptions={getSortOptions(intl)}
      CreateForm={CreateOrder}
      isBusy={isOpening}
      onBackPress={() => navigation.goBack()}
      testID="flow-orders"
    />
  )
}

interface OrderRowProps {
  order: FlowOrder
  steps?: Flow['steps']
  /**
   * Turns false for a row once more are loaded behind it, and its divider then appears.
   */
  isLast: boolean
  onOpen: (order: FlowOrder) => void
}

/**
 * Memoised so that rows whose props are unchanged are skipped when the list renders again. This
 * works only while `onOpen` and `steps` keep their identity between renders.
 */
const OrderRow = memo(function OrderRow({ order, steps, isLast, onOpen }: OrderRowProps) {
  const intl = useIntl()
  const created = formatCreatedAt(intl, messages.dateAtTime, order.createdAt)
  return (
    <FlowListRow
      title={order.orderCode}
      subtitle={[order.customerName, created].filter(Boolean).join(' | ')}
      status={getOrderStatus(order.status, intl)}
      progress={getOrderProgress(order, steps)}
      hideDivider={isLast}
      onPress={() => onOpen(order)}
      testID="flow-orders-row"
    />
  )
})

/**
 * Each `name` becomes a key in the query's filters. A single chosen status is sent bare, as `{
 * status: 'pending' }`, and several as an `in` list; the order code range turns into `gte` and
 * `lte`, with a blank bound left out. The status values must match those in `DEFAULT_QUERY`, which
 * preselects two of them.
 */
const getFilterOptions = ({ formatMessage }: IntlShape): FilterField[] => [
  {
    name: 'status',
    label: formatMessage(messages.filterStatus),
    type: 'select',
    options: [
      { value: 'pending', label: formatMessage(messages.filterPending) },
      { value: 'processing', label: formatMessage(messages.filterProcessing) },
      { value: 'fulfilled', label: formatMessage(messages.filterFulfilled) },
    ],
  },
  { name: 'orderCode', label: formatMessage(messages.orderCodeRange), type: 'range' },
]

/**
 * The names are field names for the query's `sort`, not texts; the label is what the user reads. A
 * chosen sort is saved with the query, so a renamed field would still come back under its old name
 * from the device.
 */
const getSortOptions = ({ formatMessage }: IntlShape): SortOption[] => [
  { name: 'orderCode', label: formatMessage(messages.sortOrderCode) },
  { name: 'status', label: formatMessage(messages.sortStatus) },
  { name: 'createdAt', label: formatMessage(messages.sortCreated) },
  { name: 'updatedAt', label: formatMessage(messages.sortUpdated) },
  { name: 'customerCode', label: formatMessage(messages.sortCustomerCode) },
  { name: '_sku', label: formatMessage(messages.sortCode) },
]
