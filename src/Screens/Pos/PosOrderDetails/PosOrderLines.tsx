/*
 * Turns the order's lines and the current query into the list on screen, with a spinner in its
 * place during loading. Each row gets its own unsent text from `edits`, and its events go straight
 * to the order's edit functions.
 */
import { useCallback, useMemo, useRef } from 'react'
import { useIntl } from 'react-intl'
import { ActivityIndicator } from 'react-native'
import { OrderDetailsParts } from '@/Components/OrderDetailsParts/OrderDetailsParts'
import { getVisibleLines } from '@/Components/OrderLines/orderLines'
import type { OrderQuery } from '@/Components/OrderList/useOrderQuery'
import { Results } from '@/Components/Results/Results'
import type { OpenRowRef } from '@/Components/SwipeRow/SwipeRow'
import type { CustomerOrderItem } from '@/constants'
import { posProcessSelector } from '@/Screens/Pos/posProcessSelector'
import { useAppSelector } from '@/store'
import { NamedColors } from '@/theme'
import { messages } from './messages'
import { OrderItem } from './OrderItem'
import type { usePosOrder } from './usePosOrder'

/** The lines that the search leaves, in the order asked for. */
export function PosOrderLines({ order, query }: { order: ReturnType<typeof usePosOrder>; query: OrderQuery }) {
  const { formatMessage } = useIntl()
  const { lines, isClosed, askToRemove } = order
  const { edits, begin, type, endEdit } = order.edit
  // The fields can be edited unless the tenant's setting says no, also when there is no setting.
  const canEditQuantity = useAppSelector(posProcessSelector)?.enableQuantity ?? true
  // One ref for the whole list, handed to each row.
  const openRowRef: OpenRowRef = useRef(null)
  const visible = useMemo(() => getVisibleLines(lines, query), [lines, query])
  // `edits` is among the dependencies because the rows show the typed text. Each keystroke gives a
  // new `drawLine`, but `OrderItem` skips the rows whose own text stayed the same.
  const drawLine = useCallback(
    ({ item }: { item: CustomerOrderItem }) => (
      <OrderItem
        key={item._id}
        item={item}
        typed={edits.find(({ lineId }) => lineId === item._id)?.text}
        isOrderClosed={isClosed}
        canEditQuantity={canEditQuantity}
        openRowRef={openRowRef}
        onItemDelete={askToRemove}
        onQuantityFocus={begin}
        onQuantityChange={type}
        onQuantityBlur={endEdit}
      />
    ),
    [edits, isClosed, canEditQuantity, askToRemove, begin, type, endEdit],
  )

  if (order.isLoading) {
    return (
      <OrderDetailsParts.CompletedIndicator>
        <ActivityIndicator size="large" color={NamedColors.Blue_1} />
      </OrderDetailsParts.CompletedIndicator>
    )
  }
  // The hint to scan depends on `lines`, not on `visible`: a search without a match does not mean
  // an empty order.
  return (
    <Results
      items={visible}
      resultItem={drawLine}
      handleReload={order.handleReload}
      isReloading={false}
      isLoading={false}
      hasFailed={order.hasFailed}
      empty={
        !lines.length && (
          <OrderDetailsParts.NoResultsText>{formatMessage(messages.noResults)}</OrderDetailsParts.NoResultsText>
        )
      }
    />
  )
}
