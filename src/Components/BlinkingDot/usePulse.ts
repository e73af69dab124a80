import { useEffect, useRef } from 'react'
import { Animated, Easing } from 'react-native'

const fade = (opacity: Animated.Value, toValue: number, duration: number) =>
  Animated.timing(opacity, { toValue, duration, easing: Easing.inOut(Easing.ease), useNativeDriver: true })

/** The style of a view that fades out and in once a second, and else stays opaque. */
export function usePulse(isPulsing: boolean) {
  const opacity = useRef(new Animated.Value(1)).current
  useEffect(() => {
    const animation = isPulsing
      ? Animated.loop(Animated.sequence([fade(opacity, 0, 500), fade(opacity, 1, 500)]))
      : fade(opacity, 1, 300)
    animation.start()
    return () => animation.stop()
  }, [isPulsing, opacity])
  return { opacity }
}
