import { Animated, StyleSheet } from 'react-native'
import { usePulse } from './usePulse'

interface BlinkingDotProps {
  color?: string
  loading?: boolean
  testID?: string
}

/** A status dot at the lower right of its parent; it pulses while something is in progress. */
export function BlinkingDot({ color = 'red', loading = false, testID }: BlinkingDotProps) {
  const pulse = usePulse(loading)
  return <Animated.View testID={testID} pointerEvents="none" style={[styles.dot, { backgroundColor: color }, pulse]} />
}

const styles = StyleSheet.create({
  dot: { position: 'absolute', right: 5, bottom: 5, width: 10, height: 10, borderRadius: 5 },
})
