/*
 * Sorts the window's width into three sizes: 599 is a phone, 600 a small tablet, 900 a large one.
 */
import { useWindowDimensions } from 'react-native'

type TabletSize = 'phone' | 'small-tablet' | 'large-tablet'

const sizeOf = (width: number): TabletSize => (width < 600 ? 'phone' : width < 900 ? 'small-tablet' : 'large-tablet')

export const useTabletSize = () => sizeOf(useWindowDimensions().width)

export const useIsTablet = () => useTabletSize() !== 'phone'
