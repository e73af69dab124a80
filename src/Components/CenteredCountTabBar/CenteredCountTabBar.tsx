/*
 * Draws a row of tabs that is centred while it fits and scrolls when it doesn't, with an underline
 * that follows the pager. Each tab reports its place after layout, and these boxes are the shared
 * state: they drive both the scrolling to the focused tab and the geometry of the underline.
 * Presses go through the navigator's events, while the underline reads the animated `position`
 * directly and so moves during a swipe, before `state.index` changes.
 */
import type { MaterialTopTabBarProps } from '@react-navigation/material-top-tabs'
import { useCallback, useEffect, useRef, useState } from 'react'
import { Animated, type LayoutChangeEvent, Pressable, ScrollView, StyleSheet, View } from 'react-native'
import { CountPill } from '@/Components/SectionTabs/SectionTabs'
import { StyledText, type StyledTextProps } from '@/Components/StyledText/StyledText'
import { useColors } from '@/Components/useColors'
import { SPACING } from '@/theme'

type CenteredCountTabBarProps = Pick<MaterialTopTabBarProps, 'state' | 'descriptors' | 'navigation' | 'position'> & {
  /** size of the titles */
  type?: StyledTextProps['type']
}

/**
 * Place of a tab within the row, as reported by its layout event.
 */
interface Box {
  x: number
  width: number
}

/**
 * Stands in for a tab without a layout yet; its zero width keeps the underline hidden.
 */
const NOT_MEASURED: Box = { x: 0, width: 0 }

/** The top tabs of the scan screens: centred titles, each with the number given as its route's `tabBarBadge`. */
export function CenteredCountTabBar({
  state,
  descriptors,
  navigation,
  position,
  type = 'sm',
}: CenteredCountTabBarProps) {
  const colors = useColors()
  const [boxes, setBoxes] = useState<Box[]>([])
  const measure = useCallback(
    (index: number, { x, width }: Box) =>
      setBoxes((before) => {
        // Returning the same array makes React skip the state change when a layout event brings
        // nothing new.
        if (before[index]?.x === x && before[index]?.width === width) return before
        const next = [...before]
        // Tabs may report in any order, so lower indexes can still be undefined after this.
        next[index] = { x, width }
        return next
      }),
    [],
  )

  // Long titles or a large text size take more than the width.
  const scroll = useRef<ScrollView>(null)
  // Undefined until the focused tab is measured; the effect then runs on the first measurement, on
  // a change of tab and when the tab moves.
  const focusedStart = boxes[state.index]?.x
  useEffect(() => {
    // Stops short of the tab by a margin, so that part of the tab before it stays in view, but
    // never scrolls to a negative offset.
    if (focusedStart !== undefined) scroll.current?.scrollTo({ x: Math.max(0, focusedStart - SPACING[6]) })
  }, [focusedStart])

  return (
    <View style={[styles.bar, { backgroundColor: colors.BACKGROUND }]}>
      <ScrollView
        ref={scroll}
        horizontal
        showsHorizontalScrollIndicator={false}
        style={styles.scroll}
        contentContainerStyle={styles.content}
      >
        <View style={styles.row} role="tablist">
          {state.routes.map((route, index) => {
            const options = descriptors[route.key]?.options
            // Only numbers are shown as a pill: 0 gets one, 999 is written out, and from 1000 on
            // it reads "1000+".
            const badge: unknown = options?.tabBarBadge
            const isFocused = index === state.index
            const handlePress = () => {
              // Emitted for the focused tab as well, so that listeners can react to a repeated
              // press; a listener that prevents the default stops the navigation.
              const event = navigation.emit({ type: 'tabPress', target: route.key, canPreventDefault: true })
              if (!isFocused && !event.defaultPrevented) navigation.navigate(route.name, route.params)
            }
            return (
              <Pressable
                key={route.key}
                onPress={handlePress}
                onLayout={({ nativeEvent }: LayoutChangeEvent) => measure(index, nativeEvent.layout)}
                role="tab"
                aria-selected={isFocused}
                testID={options?.tabBarButtonTestID}
                style={styles.tab}
              >
                <StyledText variant="MEDIUM" type={type} color={isFocused ? colors.PRIMARY : colors.FOREGROUND}>
                  {options?.title ?? route.name}
                </StyledText>
                {typeof badge === 'number' && (
                  <CountPill text={badge >= 1000 ? '1000+' : String(badge)} isActive={isFocused} />
                )}
              </Pressable>
            )
          })}
          <Underline boxes={state.routes.map((_, index) => boxes[index] ?? NOT_MEASURED)} position={position} />
        </View>
      </ScrollView>
    </View>
  )
}

/** Slides and stretches between the tabs while the pages are swiped. */
function Underline({ boxes, position }: { boxes: Box[]; position: MaterialTopTabBarProps['position'] }) {
  const colors = useColors()
  // A zero width would give a wrong scale, so nothing is drawn until each tab is measured.
  if (!boxes.every(({ width }) => width > 0)) return null
  const lengths = boxes.map(({ width }) => (boxes.length > 1 ? width - SPACING[3] : width))
  // Only transforms can follow the position on the native side: the bar is as long as its longest place and is scaled
  // about its middle.
  const fullLength = Math.max(...lengths)
  const scales = lengths.map((length) => length / fullLength)
  // Scaling about the middle pulls in both ends, which the offset makes up for. With lengths 80
  // and 40 and the second tab at x 100, its offset is 100 + (40 - 80) / 2 = 80; at scale 0.5 the
  // bar then covers 100 to 140.
  const offsets = boxes.map(({ x }, index) => x + (lengths[index]! - fullLength) / 2)
  // An interpolation needs at least two points, so a single tab gets its plain value.
  const follow = (outputRange: number[]) =>
    boxes.length > 1
      ? position.interpolate({ inputRange: boxes.map((_, index) => index), outputRange })
      : outputRange[0]!
  return (
    <Animated.View
      style={[
        styles.underline,
        {
          width: fullLength,
          backgroundColor: colors.PRIMARY,
          transform: [{ translateX: follow(offsets) }, { scaleX: follow(scales) }],
        },
      ]}
    />
  )
}

const styles = StyleSheet.create({
  bar: { borderBottomWidth: 1, borderBottomColor: 'rgba(71,72,87,0.1)' },
  // Reaches over the bar's border, where the underline lies.
  scroll: { flexGrow: 0, marginBottom: -1 },
  content: { flexGrow: 1, justifyContent: 'center', paddingBottom: 1 },
  row: { flexDirection: 'row' },
  tab: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 44,
    paddingHorizontal: SPACING[3],
    gap: SPACING[1],
  },
  underline: {
    position: 'absolute',
    left: 0,
    bottom: -1,
    height: 3,
    borderTopLeftRadius: 3,
    borderTopRightRadius: 3,
    pointerEvents: 'none',
  },
})
