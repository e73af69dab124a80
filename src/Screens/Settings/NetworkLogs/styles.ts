/*
 * Builds the network log's styles from the theme colors, so a new color set needs a new call.
 * Spacing and radii come from the shared theme scales, while touch heights and code text sizes are
 * fixed here.
 */
import { StyleSheet } from 'react-native'
import { RADIUS, SPACING, type ThemeColors } from '@/theme'

/**
 * The active chip appends 1A to PRIMARY as a hex alpha, 26 of 255 or about 10%, so PRIMARY has to
 * be a six-digit hex color.
 */
export const createStyles = (colors: ThemeColors) =>
  StyleSheet.create({
    tools: { paddingHorizontal: SPACING[4], gap: SPACING[2], paddingBottom: SPACING[2] },
    toolRow: { flexDirection: 'row', alignItems: 'center', gap: SPACING[2] },
    search: { flex: 1 },
    chips: { flexDirection: 'row', gap: SPACING[2] },
    chip: {
      minHeight: 36,
      minWidth: 44,
      alignItems: 'center',
      justifyContent: 'center',
      paddingHorizontal: SPACING[3],
      borderWidth: 1,
      borderColor: colors.INPUT,
      borderRadius: RADIUS.FIELD,
    },
    chipActive: { borderColor: colors.PRIMARY, backgroundColor: `${colors.PRIMARY}1A` },
    list: { flex: 1 },
    row: {
      minHeight: 48,
      flexDirection: 'row',
      alignItems: 'center',
      gap: SPACING[3],
      paddingHorizontal: SPACING[4],
      paddingVertical: SPACING[2],
      borderBottomWidth: 1,
      borderColor: colors.BORDER,
    },
    pressed: { opacity: 0.7 },
    status: { width: 36 },
    address: { flex: 1 },
    empty: { padding: SPACING[8] },
    details: { gap: SPACING[2], padding: SPACING[4] },
    code: {
      fontFamily: 'monospace',
      fontSize: 12,
      lineHeight: 18,
      color: colors.FOREGROUND,
    },
  })
