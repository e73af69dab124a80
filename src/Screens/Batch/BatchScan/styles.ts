/*
 * Builds the style sheet of the batch scan screen from a theme's colours: distances and shapes
 * stay fixed while the colours follow the theme. The entries offlineBanner and infoWarned hold
 * only what differs from banner and info, so they work on top of those, placed later in a style
 * array.
 */
import { StyleSheet } from 'react-native'
import { RADIUS, SPACING, type ThemeColors } from '@/theme'

/**
 * The two hex digits after a colour are its opacity: 1A is 26 of 255, about 10 %, and 66 is 102,
 * or 40 %. DESTRUCTIVE and PRIMARY therefore have to be six-digit hex colours; a colour name or an
 * rgb() value would become invalid.
 */
export const createThemedStyles = (colors: ThemeColors) =>
  StyleSheet.create({
    location: { marginHorizontal: SPACING[4], marginBottom: SPACING[2] },
    banner: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      gap: SPACING[2],
      marginHorizontal: SPACING[4],
      marginBottom: SPACING[2],
      paddingVertical: SPACING[2],
      paddingHorizontal: SPACING[3],
      borderRadius: RADIUS.FIELD,
      backgroundColor: `${colors.DESTRUCTIVE}1A`,
    },
    offlineBanner: { borderWidth: 1, borderColor: colors.DESTRUCTIVE },
    bannerText: { flexShrink: 1 },
    productData: { marginBottom: SPACING[2] },

    list: { flex: 1, borderTopWidth: StyleSheet.hairlineWidth, borderColor: colors.BORDER },
    moved: { opacity: 0.5 },
    empty: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: SPACING[2], padding: SPACING[8] },
    emptyIcon: {
      width: 72,
      height: 72,
      alignItems: 'center',
      justifyContent: 'center',
      marginBottom: SPACING[2],
      borderRadius: 36,
      backgroundColor: `${colors.PRIMARY}14`,
    },
    emptyHint: { maxWidth: 320 },

    foot: {
      gap: SPACING[2],
      paddingTop: SPACING[3],
      paddingBottom: SPACING[2],
      paddingHorizontal: SPACING[4],
      borderTopWidth: StyleSheet.hairlineWidth,
      borderColor: colors.BORDER,
    },
    counterRow: { flexDirection: 'row', alignItems: 'center', gap: SPACING[2] },
    counter: { flex: 1 },
    infoSpace: { width: 36, height: 36 },
    info: {
      width: 36,
      height: 36,
      alignItems: 'center',
      justifyContent: 'center',
      borderWidth: 1,
      borderColor: colors.BORDER,
      borderRadius: 18,
      backgroundColor: colors.CHART_3,
      opacity: 0.4,
    },
    infoWarned: {
      borderColor: `${colors.DESTRUCTIVE}66`,
      backgroundColor: `${colors.DESTRUCTIVE}1F`,
      opacity: 1,
    },
  })
