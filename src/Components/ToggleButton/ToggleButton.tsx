/*
 * Draws one pressable row: a word, a track with a knob, and a second word. It holds no state of
 * its own, so the knob moves and the bold changes sides when the caller answers `onPress` with a
 * new `isActive`.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { NamedColors, NamedFonts, scale } from '@/theme'

interface ToggleButtonProps {
  prefix?: string
  postfix?: string
  /**
   * False puts the knob on the left with `prefix` in bold; true moves it to the right with
   * `postfix` in bold.
   */
  isActive?: boolean
  /**
   * Gets no value: the caller works out the next state itself.
   */
  onPress: () => void
}

/** A switch between two words, the one in force in bold. */
export const ToggleButton = ({ prefix = '', postfix = '', isActive = false, onPress }: ToggleButtonProps) => (
  <Pressable
    onPress={onPress}
    role="switch"
    aria-checked={isActive}
    accessibilityLabel={`${prefix} ${postfix}`.trim()}
    style={styles.row}
  >
    <Text style={[styles.label, !isActive && styles.inForce]}>{prefix}</Text>
    <View style={[styles.track, isActive && styles.trackOn]}>
      <View style={styles.knob} />
    </View>
    <Text style={[styles.label, isActive && styles.inForce]}>{postfix}</Text>
  </Pressable>
)

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 44, gap: scale(4) },
  label: { fontFamily: NamedFonts.regular, fontSize: scale(14), color: NamedColors.Nav },
  inForce: { fontFamily: NamedFonts.bold },
  track: { width: 36, height: 14, marginHorizontal: 2, borderRadius: 7, backgroundColor: NamedColors.LightGray },
  trackOn: { backgroundColor: 'lightblue', alignItems: 'flex-end' },
  knob: { width: 20, height: 20, marginVertical: -3, borderRadius: 10, backgroundColor: NamedColors.Blue_1 },
})
