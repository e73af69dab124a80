/*
 * Turns pinches, drags, double taps and wheel turns into one zoom factor and one offset from the
 * middle. Nearly all of them go through show, which limits both values; the exception is a double
 * tap on an enlarged picture, which animates back to the start. The shared values drive the
 * transform without a React render.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { Gesture, GestureDetector } from 'react-native-gesture-handler'
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated'

const MAX_ZOOM = 6

interface ZoomViewProps {
  /** The picture's size at zoom 1, in the middle of the view. */
  width: number
  height: number
  viewport: { width: number; height: number }
  children: ReactNode
}

/** Pinch, double tap or mouse wheel to zoom, drag to move. */
export function ZoomView({ width, height, viewport, children }: ZoomViewProps) {
  const zoom = useSharedValue(1)
  const x = useSharedValue(0)
  const y = useSharedValue(0)

  // The point under the fingers, counted from the middle, stays under them; the picture never leaves the view.
  const show = (nextZoom: number, focusX: number, focusY: number, moveX = 0, moveY = 0) => {
    'worklet'
    // Keeps the zoom from 1 to 6, so the picture cannot become smaller than it was at first.
    const next = Math.min(Math.max(nextZoom, 1), MAX_ZOOM)
    // Has to be read before zoom.value is overwritten at the end, or the ratio would always be 1.
    const ratio = next / zoom.value
    // How far the picture may move to either side: 400 wide at zoom 2 in a view of 400 leaves (800
    // - 400) / 2 = 200. A picture narrower than the view gets 0 and stays centred.
    const spareX = Math.max(0, (width * next - viewport.width) / 2)
    const spareY = Math.max(0, (height * next - viewport.height) / 2)
    // With the fingers 100 right of the middle, no offset yet and a ratio of 2, the result is 100
    // - 100 * 2 = -100. The point that was at 100 is now drawn at -100 + 200, which is 100 again.
    const nextX = focusX - (focusX - x.value) * ratio + moveX
    const nextY = focusY - (focusY - y.value) * ratio + moveY
    x.value = Math.min(Math.max(nextX, -spareX), spareX)
    y.value = Math.min(Math.max(nextY, -spareY), spareY)
    zoom.value = next
  }
  const middle = { x: viewport.width / 2, y: viewport.height / 2 }

  const pinch = Gesture.Pinch().onChange((event) =>
    show(zoom.value * event.scaleChange, event.focalX - middle.x, event.focalY - middle.y),
  )
  // The zoom is unchanged, so the ratio is 1 and the old offset simply grows by the movement.
  const drag = Gesture.Pan().onChange((event) => show(zoom.value, 0, 0, event.changeX, event.changeY))
  const doubleTap = Gesture.Tap()
    .numberOfTaps(2)
    .onEnd((event) => {
      if (zoom.value > 1) {
        x.value = withTiming(0)
        y.value = withTiming(0)
        zoom.value = withTiming(1)
      } else show(2.5, event.x - middle.x, event.y - middle.y)
    })
  const style = useAnimatedStyle(() => ({
    transform: [{ translateX: x.value }, { translateY: y.value }, { scale: zoom.value }],
  }))

  // Wheel events exist on the web only. A deltaY of 100 multiplies the zoom by about 0.82, and
  // -100 by about 1.22.
  const wheel = {
    onWheel: ({ nativeEvent }: { nativeEvent: WheelEvent }) =>
      show(zoom.value * 0.998 ** nativeEvent.deltaY, nativeEvent.clientX - middle.x, nativeEvent.clientY - middle.y),
  }
  // Pinch and drag may run together, but whichever side of the race starts first cancels the
  // other. The gestures sit on the outer view, which is not transformed, so their coordinates do
  // not shift with the zoom.
  return (
    <GestureDetector gesture={Gesture.Race(Gesture.Simultaneous(pinch, drag), doubleTap)}>
      <View {...wheel} style={styles.view} collapsable={false}>
        <Animated.View style={style}>{children}</Animated.View>
      </View>
    </GestureDetector>
  )
}

const styles = StyleSheet.create({
  view: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
})
