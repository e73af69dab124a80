/*
 * Shows a percentage as a slider between two step buttons. The value belongs to the owner: while a
 * finger is down, touched overrides it on screen, and the owner hears of a change only through
 * commit, at the end of a drag, on a tap, on a step or from an accessibility action. Positions are
 * turned into percentages by the track's measured width, so the gestures stay off until the first
 * layout.
 */
import { useMemo, useState } from 'react'
import { type LayoutChangeEvent, Pressable, StyleSheet, View } from 'react-native'
import { Gesture, GestureDetector } from 'react-native-gesture-handler'
import { Icon } from '@/Components/Icon/Icon'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useActionName } from '@/Components/useActionName'
import { useColors, useStyles } from '@/Components/useColors'
import { SPACING, type ThemeColors } from '@/theme'
import { useEvent } from '@/utils/useEvent'

interface PowerSliderControlProps {
  label: string
  /** 0 to 100 */
  value: number
  /**
   * Receives a whole number from 0 to 100, and not the values in between during a drag.
   */
  onCommit: (percent: number) => void
  disabled?: boolean
  testID?: string
}

const THUMB_SIZE = 20
const TAP_MS = 250

/**
 * Keeps fractions, so that the thumb follows the finger smoothly.
 */
const limit = (percent: number) => Math.min(100, Math.max(0, percent))
/**
 * Rounds as well, for values that leave the control: 41.6 becomes 42 and 101 becomes 100.
 */
const clamp = (percent: number) => limit(Math.round(percent))
export const formatPercent = (percent: number) => `${Math.round(percent)}%`

/** A percentage to drag, to tap or to change by one. */
export function PowerSliderControl({ label, value, onCommit, disabled = false, testID }: PowerSliderControlProps) {
  const colors = useColors()
  const nameAction = useActionName()
  const styles = useStyles(createStyles)
  const [width, setWidth] = useState(0)
  const [touched, setTouched] = useState<number>() // where the finger is, while it is down
  // Zero is a valid position, so only undefined may fall back to value.
  const shown = touched ?? value
  const commit = useEvent((percent: number) => onCommit(clamp(percent)))

  // Each move of the finger sets touched and renders again; the memo keeps that alone from
  // rebuilding the gesture in the middle of a drag.
  const gesture = useMemo(() => {
    // On a track 300 wide, x = 150 gives 50. A finger that slides past either end gives 0 or 100.
    const percentAt = ({ x }: { x: number }) => limit((x / width) * 100)
    const isEnabled = !disabled && width > 0
    // The thumb jumps to the finger on first touch, before the drag counts as one at 2 points
    // sideways. Moving 8 points up or down first makes it fail. onFinalize runs in either case and
    // puts value back on screen, whereas onEnd commits only a drag that had become active.
    const drag = Gesture.Pan()
      .enabled(isEnabled)
      .activeOffsetX([-2, 2])
      .failOffsetY([-8, 8]) // leaves scrolling to the list around it
      .onBegin((touch) => setTouched(percentAt(touch)))
      .onUpdate((touch) => setTouched(percentAt(touch)))
      .onEnd((touch) => commit(percentAt(touch)))
      .onFinalize(() => setTouched(undefined))
      .runOnJS(true)
    // Covers a touch that does not move far enough to be a drag. onEnd may also report a failed
    // tap, so isTap is checked before committing.
    const tap = Gesture.Tap()
      .enabled(isEnabled)
      .maxDuration(TAP_MS)
      .onEnd((touch, isTap) => isTap && commit(percentAt(touch)))
      .runOnJS(true)
    // The first gesture to become active cancels the other, so one touch does not commit twice.
    return Gesture.Race(drag, tap)
  }, [disabled, width, commit])

  // Steps count from the owner's value, not from the position shown during a drag. The test id
  // gets the name as its suffix, such as "-minus".
  const stepButton = (name: 'minus' | 'plus', step: number, isAtEnd: boolean) => {
    const isIdle = disabled || isAtEnd
    return (
      <Pressable
        onPress={() => commit(value + step)}
        disabled={isIdle}
        role="button"
        accessibilityLabel={nameAction(step > 0 ? 'more' : 'less', label)}
        accessibilityState={{ disabled: isIdle }}
        testID={testID && `${testID}-${name}`}
        style={[styles.stepTouch, isIdle && styles.idle]}
      >
        <View style={styles.step}>
          <Icon name={name} size={16} color={colors.FOREGROUND} />
        </View>
      </Pressable>
    )
  }

  const color = disabled ? colors.MUTED_FOREGROUND : colors.PRIMARY
  const textColor = disabled ? colors.MUTED_FOREGROUND : colors.FOREGROUND
  // The thumb's left edge travels the width less the thumb's own size, so it does not stick out at
  // 100. With a width of 220 and 50 shown, it lies at 0.5 * 200 = 100, and the coloured rail ends
  // at 110, under its middle. Before the first layout the maximum keeps it at 0.
  const thumbLeft = (shown / 100) * Math.max(width - THUMB_SIZE, 0)
  // The track is one element to a screen reader, whose increment and decrement change the value by
  // one. Those actions check disabled themselves, as switching off the gestures does not stop
  // them.
  return (
    <View testID={testID}>
      <View style={styles.header}>
        <StyledText type="sm" color={textColor} style={styles.label}>
          {label}
        </StyledText>
        <StyledText variant="MEDIUM" size={14} color={textColor} textAlign="right" style={styles.percent}>
          {formatPercent(shown)}
        </StyledText>
      </View>
      <View style={styles.controls}>
        {stepButton('minus', -1, value <= 0)}
        <GestureDetector gesture={gesture} touchAction="pan-y">
          <View
            collapsable={false}
            onLayout={({ nativeEvent }: LayoutChangeEvent) => setWidth(nativeEvent.layout.width)}
            accessible
            role="slider"
            aria-label={label}
            accessibilityState={{ disabled }}
            aria-valuemin={0}
            aria-valuemax={100}
            aria-valuenow={Math.round(shown)}
            accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
            onAccessibilityAction={({ nativeEvent }) =>
              !disabled && commit(value + (nativeEvent.actionName === 'increment' ? 1 : -1))
            }
            style={styles.track}
          >
            <View style={styles.rail} />
            <View
              style={[styles.rail, { right: undefined, width: thumbLeft + THUMB_SIZE / 2, backgroundColor: color }]}
            />
            <View style={[styles.thumb, { left: thumbLeft, backgroundColor: color }]} />
          </View>
        </GestureDetector>
        {stepButton('plus', 1, value >= 100)}
      </View>
    </View>
  )
}

/**
 * Each step button draws a circle of 28 in a touch area of 44, which leaves 8 unseen on each side;
 * the negative margin draws these edges outward.
 */
const createStyles = (colors: ThemeColors) =>
  StyleSheet.create({
    header: { flexDirection: 'row', justifyContent: 'space-between', gap: SPACING[3] },
    label: { flexShrink: 1 },
    percent: { minWidth: 40 },
    controls: { flexDirection: 'row', alignItems: 'center', gap: SPACING[1], marginHorizontal: -SPACING[2] },
    stepTouch: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
    step: {
      width: 28,
      height: 28,
      alignItems: 'center',
      justifyContent: 'center',
      borderWidth: 1,
      borderColor: colors.INPUT,
      borderRadius: 14,
    },
    idle: { opacity: 0.4 },
    // As high as a fingertip; what is drawn in it is as high as the thumb.
    track: { flex: 1, height: 44, justifyContent: 'center' },
    rail: { position: 'absolute', left: 0, right: 0, height: 6, borderRadius: 3, backgroundColor: colors.INPUT },
    thumb: {
      position: 'absolute',
      width: THUMB_SIZE,
      height: THUMB_SIZE,
      borderRadius: THUMB_SIZE / 2,
      borderWidth: 2,
      borderColor: colors.BACKGROUND,
    },
  })
