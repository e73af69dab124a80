import { StyleSheet, View } from 'react-native'
import { AppButton, type AppButtonProps } from '@/Components/AppButton/AppButton'
import { useStyles } from '@/Components/useColors'
import { SPACING, type ThemeColors } from '@/theme'

/** The button across the foot of a token-themed sheet, to be given as its `footer`. */
export const SheetAction = (props: AppButtonProps) => (
  <View style={useStyles(createStyles).footer}>
    <AppButton {...props} />
  </View>
)

const createStyles = (colors: ThemeColors) =>
  StyleSheet.create({
    footer: {
      paddingHorizontal: SPACING[4],
      paddingTop: SPACING[3],
      borderTopWidth: 1,
      borderTopColor: colors.BORDER,
    },
  })
