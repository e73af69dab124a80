import { StyleSheet } from 'react-native'
import type { ThemeColors } from '@/theme'

/** The ground of a dialog. Its border shows in the dark scheme, where the dimmed screen is as dark as the card. */
export const dialogCard = (colors: ThemeColors) => ({
  borderWidth: StyleSheet.hairlineWidth,
  borderColor: colors.INPUT,
  backgroundColor: colors.POPOVER,
})
