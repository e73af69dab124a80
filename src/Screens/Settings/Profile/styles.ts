/*
 * Lays the profile out as one centered column: full width on a 400-wide screen, but held to 640 on
 * a 1000-wide one.
 */
import { StyleSheet } from 'react-native'
import { SPACING, type ThemeColors } from '@/theme'

export const createStyles = (colors: ThemeColors) =>
  StyleSheet.create({
    content: {
      alignSelf: 'center',
      width: '100%',
      maxWidth: 640,
      padding: SPACING[4],
      paddingBottom: SPACING[8],
      gap: SPACING[6],
    },
    section: { gap: SPACING[4] },
    divider: { height: 1, backgroundColor: colors.BORDER },
  })
