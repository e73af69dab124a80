import type { ReactNode } from 'react'
import { Dimensions, type GestureResponderEvent, StyleSheet, View } from 'react-native'
// biome-ignore lint/suspicious/noReactNativeDeepImports: the one place through which every press goes
import Pressability from 'react-native/Libraries/Pressability/Pressability'
import { createSlipFilter, PAUSE_MS, type Tap } from './slips'

const isSlip = createSlipFilter()
let lastTime = 0

/** When the user has had time to see what lay beneath the last alert. */
let alertPauseEnd = Number.NEGATIVE_INFINITY
let hasSlippedSince = false

/** For the system's own alerts, whose buttons tell neither their place nor the time of the touch. */
export function noteAlertTap() {
  alertPauseEnd = performance.now() + PAUSE_MS // the clock of the touches
  hasSlippedSince = false
}

/** Such buttons stand somewhere in the middle half of the screen. */
function isBeneathAlert(time: number, y: number) {
  const { height } = Dimensions.get('window')
  if (time >= alertPauseEnd || Math.abs(y - height / 2) >= height / 4) return false
  // The first slip begins the pause anew, like any other.
  if (!hasSlippedSince) alertPauseEnd = time + PAUSE_MS
  hasSlippedSince = true
  return true
}

function judge({ nativeEvent }: GestureResponderEvent, target: unknown, isButton: boolean) {
  const { timestamp: time, pageX: x, pageY: y } = nativeEvent
  lastTime = time
  try {
    return isSlip({ time, x, y, target, isButton } as Tap) || isBeneathAlert(time, y)
  } catch (error) {
    console.log('[TapGuard]', error) // a view that does not answer: no button may be dead for that
    return false
  }
}

// Every button of the toolkit and of the packages takes its touches through this class, in a window of its own too. It
// is asked when the finger leaves the button: that is when the command runs, whatever it has become since the touch.
const guarded = new WeakSet<object>()
const { getEventHandlers } = Pressability.prototype
Pressability.prototype.getEventHandlers = function () {
  const handlers = getEventHandlers.call(this) // one object for the life of the button
  const { onResponderRelease, onResponderTerminate } = handlers
  if (guarded.has(handlers) || !onResponderRelease || !onResponderTerminate) return handlers
  guarded.add(handlers)
  handlers.onResponderRelease = (event) =>
    judge(event, event.currentTarget, true) ? onResponderTerminate(event) : onResponderRelease(event)
  // A grey button is not asked, but was tapped all the same: the next tap on it repeats this one.
  handlers.onTouchEnd = (event) => noteTouch(event, event.currentTarget, true)
  return handlers
}

/** The end of a touch comes after the release of a button, and to the innermost view first. */
function noteTouch(event: GestureResponderEvent, target: unknown, isButton: boolean) {
  if (event.nativeEvent.timestamp !== lastTime) judge(event, target, isButton)
}

/** Stands once around the app: a tap presses only what the user has had time to see. */
export const TapGuard = ({ children }: { children: ReactNode }) => (
  <View style={styles.fill} onTouchEnd={(event) => noteTouch(event, event.target, false)}>
    {children}
  </View>
)

const styles = StyleSheet.create({ fill: { flex: 1 } })
