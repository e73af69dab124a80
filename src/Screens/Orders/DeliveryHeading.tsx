import { OrderDetailsParts } from '@/Components/OrderDetailsParts/OrderDetailsParts'
import { OrderHeading } from '@/Components/OrderHeading/OrderHeading'
import type { Delivery } from '@/constants'
import { getStatusStyles } from './getStatusStyles'

/** The band of a delivery's screens, in the colour of its status and with its number. */
export function DeliveryHeading({ delivery, ...band }: { delivery?: Delivery; title: string; onClose: () => void }) {
  const { color, IconComponent } = getStatusStyles(delivery?.status)
  return (
    <OrderHeading {...band} color={color} icon={<IconComponent />}>
      <OrderDetailsParts.PalletNumberText>{delivery?.deliveryNumber}</OrderDetailsParts.PalletNumberText>
    </OrderHeading>
  )
}
