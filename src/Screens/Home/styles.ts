import { StyleSheet } from 'react-native'
import { RADIUS, SPACING, type ThemeColors } from '@/theme'

/** The colour at about a tenth of its strength. */
const tintedBg = (color: string) => `${color}1A`

export const createStyles = (colors: ThemeColors) =>
  StyleSheet.create({
    grid: { flex: 1 },
    gridContent: { paddingHorizontal: SPACING[4], paddingVertical: SPACING[2], gap: SPACING[3] },
    row: { flexDirection: 'row', gap: SPACING[3] },
    card: {
      flex: 1,
      minHeight: 96,
      alignItems: 'center',
      justifyContent: 'center',
      gap: SPACING[2],
      padding: SPACING[3],
      borderWidth: 1.5,
      borderColor: colors.PRIMARY,
      borderRadius: RADIUS.FIELD,
      backgroundColor: tintedBg(colors.PRIMARY),
    },
    cardDisabled: { opacity: 0.4 },
    cardPressed: { opacity: 0.7 },
    spacer: { borderColor: 'transparent', backgroundColor: 'transparent' },
    failure: { alignItems: 'center', gap: SPACING[2], padding: SPACING[6] },
    footer: { minHeight: 48, alignItems: 'center', justifyContent: 'center', padding: SPACING[2] },
    productLine: { flexDirection: 'row', alignItems: 'center', gap: SPACING[1] },
    badge: {
      position: 'absolute',
      left: SPACING[4],
      paddingHorizontal: SPACING[2],
      paddingVertical: SPACING[1],
      borderWidth: 1,
      borderColor: colors.BORDER,
      borderRadius: RADIUS.MD,
    },
  })
