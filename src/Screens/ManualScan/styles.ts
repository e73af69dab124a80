import { StyleSheet } from 'react-native'
import { FONTS, RADIUS, SPACING, type ThemeColors } from '@/theme'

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
    form: { paddingHorizontal: SPACING[4], gap: SPACING[2] },
    inputRow: {
      flexDirection: 'row',
      alignItems: 'center',
      minHeight: 40,
      paddingLeft: SPACING[3],
      borderWidth: 1,
      borderColor: colors.INPUT,
      borderRadius: RADIUS.FIELD,
    },
    input: {
      flex: 1,
      minWidth: 0,
      minHeight: 38,
      paddingVertical: 0,
      fontFamily: FONTS.REGULAR,
      fontSize: 14,
      lineHeight: 20,
      color: colors.FOREGROUND,
    },
    submit: { width: 44, height: 40, alignItems: 'center', justifyContent: 'center' },
  })
