/*
 * Builds the styles of the settings page and its controls from the theme's colors.
 */
import { StyleSheet } from 'react-native'
import { RADIUS, SPACING, type ThemeColors } from '@/theme'

/**
 * The thumb fits the track exactly: 28 less twice 3 of padding leaves its height of 22. Across, 48
 * - 6 - 22 leaves 20 to travel, which flex-end does in trackOn. The active chip appends 1A, an
 * alpha of about 10%, so PRIMARY must be a six-digit hex color.
 */
export const createStyles = (colors: ThemeColors) =>
  StyleSheet.create({
    content: {
      alignSelf: 'center',
      width: '100%',
      maxWidth: 640,
      padding: SPACING[4],
      paddingBottom: SPACING[8],
      gap: SPACING[4],
    },
    setting: { gap: SPACING[3] },
    divider: { height: 1, backgroundColor: colors.BORDER },
    switchRow: { flexDirection: 'row', alignItems: 'center', gap: SPACING[3] },
    switchTitle: { minHeight: 44, justifyContent: 'center' },
    track: { width: 48, height: 28, borderRadius: 14, padding: 3, backgroundColor: colors.INPUT },
    trackOn: { backgroundColor: colors.PRIMARY, alignItems: 'flex-end' },
    thumb: { width: 22, height: 22, borderRadius: 11, backgroundColor: '#ffffff' },
    chips: { flexDirection: 'row', flexWrap: 'wrap', gap: SPACING[2] },
    chip: {
      minHeight: 44,
      minWidth: 88,
      alignItems: 'center',
      justifyContent: 'center',
      paddingHorizontal: SPACING[4],
      borderWidth: 1,
      borderColor: colors.INPUT,
      borderRadius: RADIUS.FIELD,
    },
    chipActive: { borderColor: colors.PRIMARY, backgroundColor: `${colors.PRIMARY}1A` },
  })
