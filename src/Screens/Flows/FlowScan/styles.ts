import { StyleSheet } from 'react-native'
import { SPACING, type ThemeColors } from '@/theme'

export const createThemedStyles = (colors: ThemeColors) =>
  StyleSheet.create({
    root: { flex: 1, backgroundColor: colors.BACKGROUND },
    body: { flex: 1, paddingHorizontal: SPACING[4], gap: SPACING[2] },
    stepSubheadingRow: { flexDirection: 'row', alignItems: 'center', gap: SPACING[2] },
    locationPart: { flexShrink: 1, justifyContent: 'center', minHeight: 44 },
    actions: { marginHorizontal: 0, marginVertical: 0 },
    tabsHost: { flex: 1, marginHorizontal: -SPACING[4] },
    tabBody: { flex: 1, backgroundColor: colors.BACKGROUND },
    listEmpty: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: SPACING[4] },
    footer: {
      gap: SPACING[1],
      paddingTop: SPACING[3],
      paddingBottom: SPACING[2],
      paddingHorizontal: SPACING[4],
      borderTopWidth: StyleSheet.hairlineWidth,
      borderColor: colors.BORDER,
    },
  })
