/*
 * Builds the styles shared by the parts of the details tab from the theme's colours. Components
 * get them through useStyles(createStyles), so the colours are an argument and not fixed when the
 * module loads.
 */
import { StyleSheet } from 'react-native'
import { RADIUS, SPACING, type ThemeColors } from '@/theme'

export function createStyles(colors: ThemeColors) {
  // Without the const assertion 'row' would widen to string, which the style types don't accept.
  const row = { flexDirection: 'row', alignItems: 'center' } as const
  const centred = { alignItems: 'center', justifyContent: 'center' } as const
  // Spread into the link and photo frames, and also offered as a style of its own.
  const bordered = { borderWidth: 1, borderColor: colors.INPUT }
  // The negative margins of chipRemove offset the chip's side padding and let the button be taller
  // than its share of the row, so the chip doesn't grow around it.
  return StyleSheet.create({
    fill: { flex: 1 },
    shrink: { flexShrink: 1, minWidth: 0 }, // a word longer than the line breaks, in the browser too
    dimmed: { opacity: 0.55 },
    bordered,
    content: { padding: SPACING[4], gap: SPACING[3] },
    bar: {
      paddingHorizontal: SPACING[4],
      paddingVertical: SPACING[3],
      borderTopWidth: 1,
      borderTopColor: colors.BORDER,
    },
    nameInput: { minHeight: 75, paddingVertical: SPACING[2], textAlignVertical: 'top' },
    switchRow: { ...row, minHeight: 44, gap: SPACING[3] },
    chips: { ...row, flexWrap: 'wrap', gap: SPACING[2] },
    chip: {
      ...row,
      maxWidth: '100%',
      minHeight: 32,
      paddingHorizontal: SPACING[3],
      gap: SPACING[2],
      borderRadius: RADIUS.LG,
    },
    chipRemove: { marginVertical: -6, marginHorizontal: -SPACING[3] },
    badge: { alignSelf: 'flex-start' },
    add: { paddingHorizontal: SPACING[1] },
    linkFrame: { ...row, ...bordered, borderRadius: RADIUS.FIELD },
    link: {
      ...row,
      flex: 1,
      minHeight: 44,
      paddingHorizontal: SPACING[3],
      paddingVertical: SPACING[2],
      gap: SPACING[2],
    },
    photoCard: {
      ...centred,
      ...bordered,
      height: 140,
      padding: SPACING[2],
      gap: SPACING[2],
      borderRadius: RADIUS.FIELD,
    },
    photo: { width: '100%', height: '100%' },
    photoRemove: { ...centred, position: 'absolute', top: 8, right: 8, width: 28, height: 28, borderRadius: 14 },
  })
}
