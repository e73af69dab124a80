/*
 * Draws an outline button and a solid one in a row, in that order, each only when it is given. On
 * a phone they share the width, so a lone button fills the row; on a tablet they stay between 100
 * and 160 wide and are centred.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { AppButton, type AppButtonProps } from '@/Components/AppButton/AppButton'
import { useIsTablet } from '@/Components/useTabletSize'
import { SPACING } from '@/theme'

/**
 * Leaves out look and style, which the row sets itself, and makes onPress required.
 */
export type FooterButton = Pick<AppButtonProps, 'label' | 'icon' | 'color' | 'disabled' | 'loading' | 'testID'> & {
  onPress: () => void
}

export interface ScanFooterButtonsProps {
  outlineButton?: FooterButton
  solidButton?: FooterButton
  style?: StyleProp<ViewStyle>
}

/** The one or two buttons at the foot of scan screens and their sheets. */
export function ScanFooterButtons({ outlineButton, solidButton, style }: ScanFooterButtonsProps) {
  const isTablet = useIsTablet()
  const size = isTablet ? styles.onTablet : styles.onPhone
  return (
    <View style={[styles.row, isTablet && styles.centred, style]}>
      {outlineButton && <AppButton {...outlineButton} look="outline" style={size} />}
      {solidButton && <AppButton {...solidButton} style={size} />}
    </View>
  )
}

/**
 * The caller's style goes on the row, not on the buttons.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: SPACING[3] },
  centred: { justifyContent: 'center' },
  onPhone: { flex: 1, paddingHorizontal: SPACING[2] },
  onTablet: { minWidth: 100, maxWidth: 160, paddingHorizontal: SPACING[4] },
})
