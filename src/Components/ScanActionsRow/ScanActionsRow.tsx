/*
 * Lays out tool tiles side by side in one row, with equal widths unless a tile says otherwise. A
 * tile's own style is taken out of its props and put after the shared one, so it adds to flex: 1
 * or overrides it.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { ScanActionButton, type ScanActionButtonProps } from '@/Components/ScanActionButton/ScanActionButton'
import { SPACING } from '@/theme'

interface ScanActionsRowProps {
  /**
   * A testID doubles as the React key, so it must not repeat within the row.
   */
  actions: ScanActionButtonProps[]
  style?: StyleProp<ViewStyle>
  testID?: string
}

/** The tools of a scan screen, sharing one row. */
export const ScanActionsRow = ({ actions, style, testID }: ScanActionsRowProps) => (
  <View style={[styles.row, style]} testID={testID}>
    {actions.map(({ style: tileStyle, ...action }, index) => (
      <ScanActionButton key={action.testID ?? index} {...action} style={[styles.tile, tileStyle]} />
    ))}
  </View>
)

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: SPACING[3], marginHorizontal: SPACING[4], marginVertical: SPACING[2] },
  tile: { flex: 1 },
})
