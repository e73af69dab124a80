/*
 * Builds the styles of the manual scan screen from a set of theme colours. Only the card's border
 * and background depend on them; sizes and spacing stay the same in every theme.
 */
import { StyleSheet } from 'react-native'
import { RADIUS, SPACING, type ThemeColors } from '@/theme'

export const createStyles = (colors: ThemeColors) =>
  StyleSheet.create({
    content: { paddingBottom: SPACING[8] },
    hero: { width: '100%', height: 240 },
    card: {
      margin: SPACING[4],
      padding: SPACING[4],
      gap: SPACING[2],
      borderWidth: 1,
      borderColor: colors.BORDER,
      borderRadius: RADIUS.MD,
      backgroundColor: colors.BACKGROUND,
    },
    field: { marginHorizontal: SPACING[4] },
    submit: { width: 24, height: 24, alignItems: 'center', justifyContent: 'center' },
  })
