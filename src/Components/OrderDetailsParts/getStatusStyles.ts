import { OrderInProgressIcon } from '@/Components/VectorIcons/VectorIcons'
import { OrderStatus } from '@/constants'
import { NamedColors } from '@/theme'

const colors: Partial<Record<string, string>> = {
  [OrderStatus.processing]: NamedColors.Orange,
  [OrderStatus.fulfilled]: NamedColors.Green_1,
  [OrderStatus.closed]: NamedColors.Green_1,
}

/** Colour and icon of the status band of a goods-out order. */
export const getStatusStyles = (status?: string) => ({
  color: colors[status ?? ''] ?? NamedColors.Blue_1,
  IconComponent: OrderInProgressIcon,
})
