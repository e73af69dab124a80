import { StyleSheet, type ViewStyle } from 'react-native'

// Left to the browser: `Animated` has no native driver here, and would draw the view anew for every frame.
const styles = StyleSheet.create({
  pulse: {
    animationKeyframes: [{ from: { opacity: 1 }, to: { opacity: 0 } }],
    animationDuration: '500ms',
    animationDirection: 'alternate',
    animationIterationCount: 'infinite',
    animationTimingFunction: 'ease-in-out',
  } as ViewStyle,
})

export const usePulse = (isPulsing: boolean) => isPulsing && styles.pulse
