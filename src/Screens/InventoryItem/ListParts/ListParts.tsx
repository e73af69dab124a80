/*
 * Gives lists a common look: a separator between rows, a line for the count, and the style sheet
 * both draw on.
 */
import { StyleSheet, View } from 'react-native'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useStyles } from '@/Components/useColors'
import { SPACING, type ThemeColors } from '@/theme'

/**
 * Calls a hook while rendering, so it has to be used as a component and not called as a plain
 * function.
 */
export const RowSeparator = () => <View style={useStyles(createListStyles).separator} />

/** The line under a list that counts its rows. */
export const ListTotal = ({ text }: { text: string }) => (
  <StyledText type="xs" textAlign="center" style={useStyles(createListStyles).total}>
    {text}
  </StyledText>
)

/**
 * Takes the colours as an argument, so that `useStyles` can build the sheet for the theme in use.
 * `fill`, `toolbar` and `row` are there for the lists that import it.
 */
export const createListStyles = (colors: ThemeColors) =>
  StyleSheet.create({
    fill: { flex: 1 },
    toolbar: { flexDirection: 'row', paddingHorizontal: SPACING[4], paddingVertical: SPACING[3], gap: SPACING[2] },
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      paddingHorizontal: SPACING[4],
      paddingVertical: SPACING[3],
      gap: SPACING[3],
    },
    separator: { height: 1, marginHorizontal: SPACING[4], backgroundColor: colors.BORDER },
    total: { padding: SPACING[3], borderTopWidth: 1, borderTopColor: colors.BORDER, color: colors.MUTED_FOREGROUND },
  })
