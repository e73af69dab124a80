import { memo } from 'react'
import { useIntl } from 'react-intl'
import { BottomSwipeContainer } from '@/Components/BottomSwipeContainer/BottomSwipeContainer'
import { OrderCard } from '@/Components/OrderCard/OrderCard'
import { getOrderColor } from '@/Components/OrderCard/orderColor'
import { ScanStepParts } from '@/Components/ScanStepParts/ScanStepParts'
import { SwipeRow } from '@/Components/SwipeRow/SwipeRow'
import { type CustomerOrder, OrderStatus } from '@/constants'
import { messages } from './messages'

interface PosOrderProps {
  order: CustomerOrder
  date?: string
  isEven: boolean
  onPress: (order: CustomerOrder) => void
  onDelete: (order: CustomerOrder) => void
}

/** A sale or a return in its list. Until it is fulfilled, a swipe offers to delete it. */
export const PosOrder = memo(function PosOrder({ order, date, isEven, onPress, onDelete }: PosOrderProps) {
  const { formatMessage } = useIntl()
  const { _id, orderCode, status, customer } = order
  const card = (
    <OrderCard
      code={orderCode}
      party={customer?.name ?? ''}
      date={date}
      color={getOrderColor({ status })}
      isEven={isEven}
      onPress={() => onPress(order)}
    />
  )
  if (status !== OrderStatus.pending && status !== OrderStatus.processing) return card
  return (
    <SwipeRow
      key={_id}
      renderActions={(row, translation) => (
        <BottomSwipeContainer
          row={row}
          translation={translation}
          icon={<ScanStepParts.CloseIcon />}
          label={formatMessage(messages.delete)}
          rowName={orderCode}
          onPress={() => onDelete(order)}
        />
      )}
    >
      {card}
    </SwipeRow>
  )
})
