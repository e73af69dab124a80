/*
 * Builds the styles shared by the list, rows, marks and footer of the data-sync screen from the
 * theme's colours. A card is not one view but a run of list rows: `part` draws the sides and
 * background, `top` opens the card on the task's row and `bottom` closes it on the last one. The
 * rows have to touch for the sides to look unbroken.
 */
import { StyleSheet } from 'react-native'
import { RADIUS, SPACING, type ThemeColors } from '@/theme'

/**
 * Shared by the rows and the footer, so that their edges line up on wide screens.
 */
const MAX_WIDTH = 720

/**
 * `mark` has a fixed width of 28, so badges of 24 for tasks and 18 for chunks are centred in one
 * column. The badge radius of 14 makes a circle of sizes up to 28; a larger badge would get
 * straight edges.
 */
export const createStyles = (colors: ThemeColors) =>
  StyleSheet.create({
    list: { flex: 1 },
    content: { paddingTop: SPACING[2] },
    row: { width: '100%', maxWidth: MAX_WIDTH, alignSelf: 'center', paddingHorizontal: SPACING[4] },
    lastRow: { paddingBottom: SPACING[2] },
    part: {
      flexDirection: 'row',
      gap: SPACING[3],
      paddingHorizontal: SPACING[3],
      borderLeftWidth: 1,
      borderRightWidth: 1,
      borderColor: colors.BORDER,
      backgroundColor: colors.CARD,
    },
    top: {
      borderTopWidth: 1,
      borderTopLeftRadius: RADIUS.BOX,
      borderTopRightRadius: RADIUS.BOX,
      paddingVertical: SPACING[3],
    },
    bottom: { borderBottomWidth: 1, borderBottomLeftRadius: RADIUS.BOX, borderBottomRightRadius: RADIUS.BOX },
    pressed: { backgroundColor: colors.MUTED },
    chevron: { width: 28, alignItems: 'center' },
    lines: { flex: 1, gap: 2 },
    line: { flexDirection: 'row', alignItems: 'center' },
    value: { flexShrink: 1 },
    mark: { width: 28, alignItems: 'center', justifyContent: 'center' },
    badge: { alignItems: 'center', justifyContent: 'center', borderRadius: 14 },
    chunk: { paddingLeft: 52, paddingVertical: SPACING[2], alignItems: 'center' },
    more: { flexShrink: 0, paddingVertical: SPACING[1], paddingLeft: SPACING[2] },
    link: { textDecorationLine: 'underline' },
    empty: { padding: SPACING[8] },
    footer: {
      width: '100%',
      maxWidth: MAX_WIDTH,
      alignSelf: 'center',
      gap: SPACING[2],
      paddingHorizontal: SPACING[4],
      paddingVertical: SPACING[2],
    },
    buttons: { flexDirection: 'row', flexWrap: 'wrap', columnGap: SPACING[3], rowGap: SPACING[2] },
    button: {
      flexGrow: 1,
      flexShrink: 1,
      minHeight: 48,
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      gap: SPACING[2],
      paddingHorizontal: SPACING[4],
      borderRadius: RADIUS.FIELD,
    },
    buttonLabel: { flexShrink: 1, textAlign: 'center' },
    disabled: { opacity: 0.45 },
    legend: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', columnGap: SPACING[2], rowGap: 4 },
    legendEntry: { flexDirection: 'row', alignItems: 'center', gap: SPACING[1] },
  })
