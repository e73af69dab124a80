/*
 * Draws a radio button from two plain views, a ring that centres its children and a filled dot.
 * Neither keeps state or handles presses: the caller decides when the dot is put inside the ring.
 */
import { StyleSheet, View, type ViewProps } from 'react-native'
import { NamedColors } from '@/theme'

/** The ring of a radio button; a `RadioActive` inside it marks the chosen row. */
export const RadioContainer = ({ isActive = false, style, ...rest }: ViewProps & { isActive?: boolean }) => (
  <View {...rest} style={[styles.ring, isActive && styles.activeRing, style]} />
)

export const RadioActive = ({ color = NamedColors.Blue_1 }: { color?: string }) => (
  <View style={[styles.dot, { backgroundColor: color }]} />
)

/**
 * Each radius is half the side, 12 of 24 and 6 of 12, which makes the circles; change them
 * together.
 */
const styles = StyleSheet.create({
  ring: {
    width: 24,
    height: 24,
    borderRadius: 12,
    borderWidth: 2,
    borderColor: NamedColors.Gray,
    backgroundColor: NamedColors.white,
    alignItems: 'center',
    justifyContent: 'center',
  },
  activeRing: { borderColor: NamedColors.Blue_1 },
  dot: { width: 12, height: 12, borderRadius: 6 },
})
