import { StyleSheet, Switch, Text, View } from 'react-native'
import { NamedColors, NamedFonts, scale } from '@/theme'

export interface ToggleButtonProps {
  prefix?: string
  postfix?: string
  isActive?: boolean
  onPress: () => void
}

/** A switch between two words, the one in force in bold. */
export function ToggleButton({ prefix = '', postfix = '', isActive = false, onPress }: ToggleButtonProps) {
  return (
    <View style={styles.row}>
      <Text style={[styles.label, !isActive && styles.inForce]}>{prefix}</Text>
      <Switch
        value={isActive}
        onValueChange={onPress}
        accessibilityLabel={`${prefix} ${postfix}`.trim()}
        thumbColor={NamedColors.Blue_1}
        trackColor={{ true: 'lightblue', false: NamedColors.LightGray }}
        {...browserColors}
      />
      <Text style={[styles.label, isActive && styles.inForce]}>{postfix}</Text>
    </View>
  )
}

// The browser's switch has a colour of its own for the knob while it is on.
const browserColors = { activeThumbColor: NamedColors.Blue_1 }

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 44, gap: scale(4) },
  label: { fontFamily: NamedFonts.regular, fontSize: scale(14), color: NamedColors.Nav },
  inForce: { fontFamily: NamedFonts.bold },
})
