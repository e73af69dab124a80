import { StyleSheet } from 'react-native'
import { RADIUS, SPACING, type ThemeColors } from '@/theme'

/** What the blocks of the product step have in common. */
export const createStyles = (colors: ThemeColors) =>
  StyleSheet.create({
    column: { width: '100%', maxWidth: 640, alignSelf: 'center', paddingHorizontal: SPACING[4] },
    blocks: { gap: SPACING[3], paddingVertical: SPACING[3] },
    yielding: { flexGrow: 0 },
    within: { maxWidth: '100%' },
    footer: { padding: SPACING[4] },
    card: {
      gap: SPACING[2],
      padding: SPACING[3],
      borderWidth: 1,
      borderColor: colors.INPUT,
      borderRadius: RADIUS.BOX,
      backgroundColor: colors.CARD,
    },
    tinted: { borderColor: colors.PRIMARY, backgroundColor: `${colors.PRIMARY}14` },
    warning: { borderColor: colors.DESTRUCTIVE, backgroundColor: `${colors.DESTRUCTIVE}14` },
    row: { flexDirection: 'row', alignItems: 'center', gap: SPACING[3] },
    rest: { flex: 1 },
    divided: { gap: SPACING[2], paddingTop: SPACING[2], borderTopWidth: 1, borderTopColor: colors.INPUT },
    factLabel: { maxWidth: '50%' },
    factValue: { alignItems: 'flex-end' },
    link: { flexDirection: 'row', alignItems: 'center', gap: SPACING[1], minHeight: 44 },
    centred: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: SPACING[2], padding: SPACING[6] },
  })
