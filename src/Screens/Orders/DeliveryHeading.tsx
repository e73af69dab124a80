import { OrderHeading } from '@/Components/OrderHeading/OrderHeading'
import { getStatusStyles } from './getStatusStyles'

/** The band of a delivery's screens, in the colour of its status. */
export function DeliveryHeading({ status, ...band }: { status?: string; title: string; onClose: () => void }) {
  const { color, IconComponent } = getStatusStyles(status)
  return <OrderHeading {...band} color={color} icon={<IconComponent />} />
}
