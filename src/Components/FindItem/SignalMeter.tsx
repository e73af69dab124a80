/*
 * Draws a gauge from 0 to 100 and moves it with the distances that Receiver reports. A report sets
 * both the number, held in state, and the needle, held in an animated value, and is dropped unless
 * isLocating is true. When locating stops, the number goes to 0 at once and the needle falls back.
 * The coloured scale and the needle's shape are memoized without props, so reports do not redraw
 * them.
 */
import { memo, useEffect, useRef, useState } from 'react'
import { useIntl } from 'react-intl'
import { Animated, Platform, StyleSheet, View } from 'react-native'
import Svg, { Circle, Path } from 'react-native-svg'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useColors } from '@/Components/useColors'
import { Receiver } from '@/scanning/rfidScanner'
import { SPACING, scale } from '@/theme'
import { messages } from './messages'

/** The gauge's geometry in design units. */
const METER = { width: 232, graphHeight: 189, dialSize: 111, dialLeft: 60.5, dialTop: 58 }

/**
 * Degrees from 0 to 100, centred on straight up: 0 lies at -130, 50 at the top and 100 at 130.
 */
const SWEEP = 260
const FALL_MS = 500
/**
 * Placed by hand in the units of METER, from the graph's top left corner; a change to SWEEP or
 * RING does not move them.
 */
const MARKERS = [
  { label: '0', top: 154, left: 48 },
  { label: '25', top: 70, left: 36 },
  { label: '50', top: 24, left: 105 },
  { label: '75', top: 70, left: 180 },
  { label: '100', top: 154, left: 164 },
]

/** How near the located tag is. The reader's reports redraw nothing but this. */
export function SignalMeter({ isLocating }: { isLocating: boolean }) {
  const { formatMessage } = useIntl()
  const colors = useColors()
  const [strength, setStrength] = useState(0)
  const needle = useRef(new Animated.Value(0)).current

  useEffect(() => {
    if (isLocating) return
    setStrength(0)
    // React Native's native animation driver does not exist on the web, so the animation runs in
    // JavaScript there.
    Animated.timing(needle, { toValue: 0, duration: FALL_MS, useNativeDriver: Platform.OS !== 'web' }).start()
  }, [isLocating, needle])

  // Takes numbers and numeric strings, so '42' becomes 42, and drops what is not a number.
  const updateStrength = (distance: number | string) => {
    const value = Number(distance)
    // The last report may come after the stop.
    if (!isLocating || Number.isNaN(value)) return
    setStrength(value)
    // setValue also ends an animation still running on the needle, so a restart during the fall is
    // not pulled back to 0.
    needle.setValue(value)
  }

  // This turn adds to the -130 degrees the needle is drawn with: 42 gives 109.2, which leaves it
  // 20.8 degrees left of upright. Values above 100 are not clamped and turn it past the scale's
  // end.
  const rotate = needle.interpolate({ inputRange: [0, 100], outputRange: ['0deg', `${SWEEP}deg`] })
  const caption = formatMessage(messages.signalStrength)
  return (
    <View
      accessible
      role="meter"
      aria-label={caption}
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={strength}
      style={styles.meter}
    >
      <View style={styles.graph}>
        <Scale />
        <Animated.View style={[styles.dial, { transform: [{ rotate }] }]}>
          <Needle />
        </Animated.View>
      </View>
      <StyledText variant="SEMIBOLD" size={30} color={colors.FOREGROUND} testID="signal-strength">
        {`${strength}%`}
      </StyledText>
      <StyledText type="sm" color={colors.MUTED_FOREGROUND}>
        {caption}
      </StyledText>
      <Receiver onDistanceRead={updateStrength} />
    </View>
  )
}

/**
 * The middle of the dial, 60.5 + 55.5 = 116 across and 58 + 55.5 = 113.5 down. The dial's view
 * rotates about its own middle, so the arcs must share this point.
 */
const CENTRE = { x: METER.dialLeft + METER.dialSize / 2, y: METER.dialTop + METER.dialSize / 2 }
/**
 * With half of the 14 wide stroke the ring reaches 111 from the centre, which leaves 5 units at
 * the sides of the 232 wide graph.
 */
const RING = 104

/**
 * Measures the angle clockwise from the top; y is subtracted because it grows downwards in SVG.
 * For 50 the angle is 0 and the point is '116 9.5'.
 */
function pointAt(percent: number) {
  const angle = ((percent / 100 - 0.5) * SWEEP * Math.PI) / 180
  return `${CENTRE.x + RING * Math.sin(angle)} ${CENTRE.y - RING * Math.cos(angle)}`
}
/**
 * The flags ask for the shorter way round, clockwise. A band of 32 percent spans 83.2 degrees; one
 * above about 69 percent would pass 180 and need the large arc flag.
 */
const arc = (from: number, to: number) => `M${pointAt(from)}A${RING} ${RING} 0 0 1 ${pointAt(to)}`

const Scale = memo(function Scale() {
  const colors = useColors()
  // The steps of 2 percent between the bands leave gaps of 5.2 degrees.
  const bands = [
    { path: arc(0, 32), color: colors.DESTRUCTIVE },
    { path: arc(34, 66), color: colors.warning },
    { path: arc(68, 100), color: colors.SUCCESS },
  ]
  return (
    <>
      <Svg width="100%" height="100%" viewBox={`0 0 ${METER.width} ${METER.graphHeight}`}>
        {bands.map(({ path, color }) => (
          <Path key={path} d={path} stroke={color} strokeWidth={14} fill="none" />
        ))}
      </Svg>
      {MARKERS.map(({ label, top, left }) => (
        <StyledText
          key={label}
          type="xs"
          color={colors.MUTED_FOREGROUND}
          maxFontSizeMultiplier={1.2}
          style={{ position: 'absolute', top: scale(top), left: scale(left) }}
        >
          {label}
        </StyledText>
      ))}
    </>
  )
})

/** Points at 0 as drawn, down to the left. */
const Needle = memo(function Needle() {
  // The view box has its origin in the middle, so the rotation turns the needle about its hub, and
  // the tip at 48 of 50 units stays inside.
  const colors = useColors()
  return (
    <Svg width="100%" height="100%" viewBox="-50 -50 100 100">
      <Path d="M-6 0L0-48L6 0Z" fill={colors.FOREGROUND} transform={`rotate(${-SWEEP / 2})`} />
      <Circle r={10} fill={colors.FOREGROUND} />
      <Circle r={4} fill={colors.BACKGROUND} />
    </Svg>
  )
})

const styles = StyleSheet.create({
  meter: { alignItems: 'center', paddingVertical: SPACING[4] },
  graph: { width: scale(METER.width), height: scale(METER.graphHeight) },
  dial: {
    position: 'absolute',
    top: scale(METER.dialTop),
    left: scale(METER.dialLeft),
    width: scale(METER.dialSize),
    height: scale(METER.dialSize),
  },
})
