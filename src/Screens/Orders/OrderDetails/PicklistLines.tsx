import { memo, useCallback, useMemo } from 'react'
import { useIntl } from 'react-intl'
import type { UnitKey } from '@/api/orders'
import { OrderDetailsParts } from '@/Components/OrderDetailsParts/OrderDetailsParts'
import { getVisibleLines } from '@/Components/OrderLines/orderLines'
import type { OrderQuery } from '@/Components/OrderList/useOrderQuery'
import { Results } from '@/Components/Results/Results'
import type { LoadedList } from '@/Components/useLoadedList'
import type { CustomerOrderItem } from '@/constants'
import { orderMessages } from '@/Screens/Orders/messages'
import { ordersProcessSelector } from '@/Screens/Orders/ordersProcessSelector'
import { useAppSelector } from '@/store'
import { OrderItem } from './OrderItem'

interface PicklistLinesProps
  extends Pick<LoadedList<CustomerOrderItem>, 'rows' | 'isLoading' | 'hasFailed' | 'reload'> {
  query: OrderQuery
  /** The query bar is hidden then: a search that cannot be cleared must not hide lines. */
  isAllPicked: boolean
  isShowBulkQuantity: boolean
  /** Keep it the same function, or every row is drawn again. */
  onItemPress?: (line: CustomerOrderItem) => void
}

/** The lines that the search leaves, in the order asked for. A list measures itself at every draw: hence the memo. */
export const PicklistLines = memo(function PicklistLines({
  rows,
  isLoading,
  hasFailed,
  reload,
  query,
  isAllPicked,
  isShowBulkQuantity,
  onItemPress,
}: PicklistLinesProps) {
  const { formatMessage } = useIntl()
  const { processByPallet, doLinkOrderToLocation } = useAppSelector(ordersProcessSelector) ?? {}
  const fields = useAppSelector((state) => state.application.settings)
  const visible = useMemo(
    () => getVisibleLines(rows, isAllPicked ? { ...query, search: '' } : query),
    [rows, query, isAllPicked],
  )
  const bulkInputLabels = useMemo(() => {
    if (!isShowBulkQuantity) return undefined
    const labelOf = (key: UnitKey) => fields?.find(({ name }) => name === key)?.label ?? ''
    return {
      defaultQuantity: labelOf('defaultQuantity'),
      defaultSecondaryQuantity: labelOf('defaultSecondaryQuantity'),
    }
  }, [fields, isShowBulkQuantity])
  const drawLine = useCallback(
    ({ item }: { item: CustomerOrderItem }) => (
      <OrderItem
        item={item}
        onPress={onItemPress}
        bulkInputLabels={bulkInputLabels}
        showsPallets={processByPallet}
        showsLocations={doLinkOrderToLocation}
      />
    ),
    [onItemPress, bulkInputLabels, processByPallet, doLinkOrderToLocation],
  )
  return (
    <Results
      items={visible}
      resultItem={drawLine}
      handleReload={reload}
      isReloading={false} // the busy layer stands for the list's own marks
      isLoading={false}
      hasFailed={hasFailed}
      empty={
        <OrderDetailsParts.NoResultsText>
          {isLoading ? '' : formatMessage(orderMessages.noResults)}
        </OrderDetailsParts.NoResultsText>
      }
    />
  )
})
