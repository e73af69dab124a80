import { Image, StyleSheet } from 'react-native'
import { Images } from '@/Components/Images/Images'
import { OrderHeading, type OrderHeadingProps } from '@/Components/OrderHeading/OrderHeading'
import { NamedColors, scale } from '@/theme'

/** The band of a sale or a return. */
export const PosHeading = (props: Omit<OrderHeadingProps, 'icon'>) => (
  <OrderHeading
    {...props}
    icon={<Image source={Images.Pos} tintColor={NamedColors.white} resizeMode="contain" style={styles.icon} />}
  />
)

const styles = StyleSheet.create({ icon: { width: scale(24), height: scale(24) } })
