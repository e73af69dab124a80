/*
 * Draws one delivery as a card coloured by its status, and hands the whole delivery to onPress
 * when the card is pressed.
 */
import { OrderCard } from '@/Components/OrderCard/OrderCard'
import { AlertColors, type OrderColor } from '@/Components/OrderCard/orderColor'
import { type Delivery, OrderInStatus } from '@/constants'

/**
 * A status without an entry here turns green in the card, as part fulfilled and fulfilled
 * deliveries do.
 */
const colors = new Map<string, OrderColor>([
  [OrderInStatus.PENDING, AlertColors.Blue],
  [OrderInStatus.PROCESSING, AlertColors.Orange],
])

interface OrdersInItemProps {
  item: Delivery
  date?: string
  isEven: boolean
  onPress: (delivery: Delivery) => void
}

export function OrdersInItem({ item, date, isEven, onPress }: OrdersInItemProps) {
  return (
    <OrderCard
      code={item.deliveryNumber}
      party={item.Supplier || undefined}
      date={date}
      color={colors.get(item.status) ?? AlertColors.Green}
      isEven={isEven}
      onPress={() => onPress(item)}
    />
  )
}
