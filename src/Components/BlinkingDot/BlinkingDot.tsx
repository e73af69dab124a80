import { useEffect, useRef } from 'react'
import { Animated, Easing, Platform, StyleSheet } from 'react-native'

interface BlinkingDotProps {
  color?: string
  loading?: boolean
  testID?: string
}

const fade = (opacity: Animated.Value, toValue: number, duration: number) =>
  Animated.timing(opacity, {
    toValue,
    duration,
    easing: Easing.inOut(Easing.ease),
    useNativeDriver: Platform.OS !== 'web',
  })

/** A status dot at the lower right of its parent; it pulses while something is in progress. */
export function BlinkingDot({ color = 'red', loading = false, testID }: BlinkingDotProps) {
  const opacity = useRef(new Animated.Value(1)).current
  useEffect(() => {
    const animation = loading
      ? Animated.loop(Animated.sequence([fade(opacity, 0, 500), fade(opacity, 1, 500)]))
      : fade(opacity, 1, 300)
    animation.start()
    return () => animation.stop()
  }, [loading, opacity])
  return (
    <Animated.View testID={testID} pointerEvents="none" style={[styles.dot, { backgroundColor: color, opacity }]} />
  )
}

const styles = StyleSheet.create({
  dot: { position: 'absolute', right: 5, bottom: 5, width: 10, height: 10, borderRadius: 5 },
})
