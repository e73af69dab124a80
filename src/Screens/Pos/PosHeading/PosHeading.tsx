import { Images } from '@/Components/Images/Images'
import { HeadingPicture, OrderHeading, type OrderHeadingProps } from '@/Components/OrderHeading/OrderHeading'
import { NamedColors } from '@/theme'

/** The band of a sale or a return. */
export const PosHeading = (props: Omit<OrderHeadingProps, 'icon'>) => (
  <OrderHeading {...props} icon={<HeadingPicture source={Images.Pos} tintColor={NamedColors.white} />} />
)
