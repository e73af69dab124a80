import { StyleSheet } from 'react-native'
import { RADIUS, SPACING, type ThemeColors } from '@/theme'

/** The look of the scan hub, which the scan chooser shares: a picture band, a card, a row of ways to scan. */
export const createThemedStyles = (colors: ThemeColors) =>
  StyleSheet.create({
    root: { flex: 1, backgroundColor: colors.BACKGROUND },
    hero: {
      width: '100%',
      height: 240,
      alignItems: 'center',
      justifyContent: 'center',
      overflow: 'hidden',
      backgroundColor: 'rgba(71, 72, 87, 0.06)',
      boxShadow: '0 2px 8px rgba(0, 0, 0, 0.08)',
    },
    heroImage: { width: '100%', height: '100%' },
    contextBlock: { paddingTop: SPACING[4], paddingHorizontal: SPACING[4], gap: SPACING[3] },
    preferredCard: {
      padding: SPACING[4],
      gap: SPACING[2],
      borderWidth: 1,
      borderColor: colors.BORDER,
      borderRadius: RADIUS.MD,
      backgroundColor: colors.BACKGROUND,
    },
    card: {
      alignItems: 'center',
      margin: SPACING[4],
      padding: SPACING[4],
      gap: SPACING[3],
      borderWidth: 1,
      borderColor: colors.BORDER,
      borderRadius: RADIUS.MD,
    },
    heading: { textAlign: 'center' },
    description: { textAlign: 'center' },
    actionsRow: { flexDirection: 'row', alignSelf: 'stretch', gap: SPACING[3] },
    actionTile: {
      flex: 1,
      minHeight: 56,
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: RADIUS.FIELD,
      backgroundColor: `${colors.PRIMARY}1A`,
    },
    actionTileActive: { backgroundColor: colors.PRIMARY },
    actionTileDisabled: { borderWidth: 1, borderColor: colors.BORDER, backgroundColor: colors.CHART_3 },
  })
