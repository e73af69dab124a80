import { StyleSheet } from 'react-native'
import { RADIUS, SPACING, type ThemeColors } from '@/theme'

/** The list's rows are drawn one by one, so each brings its piece of the card's outline. */
export const createListStyles = (colors: ThemeColors) =>
  StyleSheet.create({
    piece: {
      paddingHorizontal: SPACING[3],
      borderLeftWidth: 1,
      borderRightWidth: 1,
      borderColor: colors.INPUT,
      backgroundColor: colors.CARD,
    },
    top: {
      paddingVertical: SPACING[3],
      borderTopWidth: 1,
      borderBottomWidth: 1,
      borderTopLeftRadius: RADIUS.BOX,
      borderTopRightRadius: RADIUS.BOX,
    },
    bottom: {
      height: RADIUS.BOX,
      borderBottomWidth: 1,
      borderBottomLeftRadius: RADIUS.BOX,
      borderBottomRightRadius: RADIUS.BOX,
    },
    shaded: { backgroundColor: colors.MUTED },
    columns: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: SPACING[3] },
    capitals: { textTransform: 'uppercase' },
    left: { flex: 1, minHeight: 44, justifyContent: 'center' },
    right: { maxWidth: '50%' },
    link: { textDecorationLine: 'underline' },
    date: { paddingBottom: SPACING[1] },
    empty: { paddingTop: SPACING[6], paddingBottom: SPACING[3] },
  })
