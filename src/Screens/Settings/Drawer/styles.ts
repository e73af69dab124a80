/*
 * Builds the drawer's styles from the theme's sidebar colors. On the web a closed panel is also
 * made invisible, after a 0.3 s delay that lets it slide out in view first; opening drops the
 * style, so the panel shows at once.
 */
import { Platform, StyleSheet } from 'react-native'
import { RADIUS, SPACING, type ThemeColors } from '@/theme'

// In the page a closed drawer lies beside the screen; hidden, it keeps out of the tab order and of screen readers.
const closedInPage = Platform.OS === 'web' ? { visibility: 'hidden', transition: 'visibility 0s 0.3s' } : {}

/**
 * The entry style is shared by the drawer's rows and the user block, so a change affects both. The
 * cast on panelClosed is there because React Native's style types don't know these web properties.
 * The entries take the free height, which pushes settings, logout and the user to the bottom.
 */
export const createStyles = (colors: ThemeColors) =>
  StyleSheet.create({
    panel: { flex: 1, backgroundColor: colors.SIDEBAR, padding: SPACING[3] },
    panelClosed: closedInPage as object,
    header: { flexDirection: 'row', alignItems: 'center', gap: SPACING[3], padding: SPACING[3] },
    headerIcon: {
      width: 32,
      height: 32,
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: RADIUS.MD,
      backgroundColor: colors.PRIMARY,
    },
    headerTitle: { flex: 1 },
    entries: { flex: 1 },
    section: { paddingVertical: SPACING[2] },
    entry: {
      minHeight: 48,
      flexDirection: 'row',
      alignItems: 'center',
      gap: SPACING[3],
      paddingHorizontal: SPACING[3],
      paddingVertical: SPACING[2],
      borderRadius: RADIUS.MD,
    },
    entryPressed: { backgroundColor: colors.ACCENT },
    entryText: { flex: 1 },
    dotPlace: { width: 20, height: 20 },
    separator: { height: 1, marginVertical: SPACING[2], backgroundColor: colors.SIDEBAR_BORDER },
    avatar: {
      width: 40,
      height: 40,
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: RADIUS.MD,
      backgroundColor: colors.PRIMARY,
    },
  })
