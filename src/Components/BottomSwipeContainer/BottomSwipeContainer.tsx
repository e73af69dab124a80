import type { ReactNode } from 'react'
import { Pressable, StyleSheet, Text } from 'react-native'
import type { SwipeableMethods } from 'react-native-gesture-handler/ReanimatedSwipeable'
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated'
import { NamedColors, NamedFonts } from '@/theme'

const WIDTH = 100

interface BottomSwipeContainerProps {
  /** the two that `SwipeRow` hands to `renderActions` */
  row: SwipeableMethods
  translation: SharedValue<number>
  icon: ReactNode
  label: string
  /** what the row is known by; a screen reader says it after the label */
  rowName?: string
  /** red unless given */
  color?: string
  onPress: () => void
  testID?: string
}

/** The action behind a row of the named-palette lists. It grows with the drag, and a press closes the row. */
export function BottomSwipeContainer({
  row,
  translation,
  icon,
  label,
  rowName,
  color = NamedColors.Red,
  onPress,
  testID,
}: BottomSwipeContainerProps) {
  const growing = useAnimatedStyle(() => ({
    transform: [{ scale: Math.min(Math.max(-translation.value / WIDTH, 0), 1) }],
  }))
  return (
    <Pressable
      role="button"
      accessibilityLabel={rowName ? `${label} ${rowName}` : label}
      onPress={() => {
        row.close()
        onPress()
      }}
      onFocus={() => row.openRight()}
      testID={testID}
      style={[styles.action, { backgroundColor: color }]}
    >
      <Animated.View style={[styles.content, growing]}>
        {icon}
        <Text style={styles.label}>{label}</Text>
      </Animated.View>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  action: { width: WIDTH, height: '100%', justifyContent: 'center' },
  content: { alignItems: 'center', gap: 2 },
  label: { fontFamily: NamedFonts.bold, fontSize: 14, color: NamedColors.white, textAlign: 'center' },
})
