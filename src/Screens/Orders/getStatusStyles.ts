import { OrderInProgressIcon } from '@/Components/VectorIcons/VectorIcons'
import { OrderInStatus } from '@/constants'
import { NamedColors } from '@/theme'

const colors = new Map<string | undefined, string>([
  [OrderInStatus.PROCESSING, NamedColors.Orange],
  [OrderInStatus.PART_FULFILLED, NamedColors.Green_1],
  [OrderInStatus.FULFILLED, NamedColors.Green_1],
])

/** The heading of a delivery's screens: only the colour tells the status. Goods-out orders have a rule of their own. */
export const getStatusStyles = (status?: string) => ({
  color: colors.get(status) ?? NamedColors.Blue_1,
  IconComponent: OrderInProgressIcon,
})
