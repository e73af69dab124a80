/*
 * Builds a page's styles from the theme: a centered column at most 640 wide, with sections,
 * dividers and a save button.
 */
import { StyleSheet } from 'react-native'
import { RADIUS, SPACING, type ThemeColors } from '@/theme'

/**
 * Each call creates a new sheet, so a caller should keep the result for as long as the colors stay
 * the same.
 */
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
    save: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      gap: SPACING[2],
      minHeight: 48,
      borderRadius: RADIUS.FIELD,
      backgroundColor: colors.PRIMARY,
    },
    saveDisabled: { opacity: 0.5 },
    pressed: { opacity: 0.8 },
  })
