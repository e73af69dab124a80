import { type ReactNode, useRef } from 'react'
import { ActivityIndicator, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'

interface RefreshControlProps {
  refreshing: boolean
  onRefresh?: () => void
  /** The list, handed in by it. */
  children?: ReactNode
  style?: StyleProp<ViewStyle>
}

interface PullEvent {
  currentTarget: HTMLElement
  timeStamp: number
  deltaY: number
  nativeEvent: { touches: { pageY: number }[]; changedTouches: { pageY: number }[] }
}

const PULL = 80
const isAtTop = ({ currentTarget }: PullEvent) => (currentTarget.firstElementChild?.scrollTop ?? 0) <= 0

/** The browser's list never refreshes: a pull at its top, by finger or by wheel, does it here. */
export function RefreshControl({ refreshing, onRefresh, children, style }: RefreshControlProps) {
  const start = useRef(Number.NaN)
  const lastWheel = useRef(0)
  const pulled = (distance: number) => {
    if (distance > PULL && !refreshing) onRefresh?.()
  }
  const handlers = {
    onTouchStart: (event: PullEvent) => {
      start.current = isAtTop(event) ? event.nativeEvent.touches[0]!.pageY : Number.NaN
    },
    onTouchEnd: (event: PullEvent) => pulled(event.nativeEvent.changedTouches[0]!.pageY - start.current),
    onWheel: (event: PullEvent) => {
      // A turn of the wheel that scrolled the list up to its top goes on for a while: it is no pull.
      if (event.timeStamp - lastWheel.current > 300 && isAtTop(event)) pulled(-event.deltaY)
      lastWheel.current = event.timeStamp
    },
  }
  return (
    <View style={style} {...(handlers as object)}>
      {children}
      {refreshing && (
        <View style={styles.mark} pointerEvents="none">
          <ActivityIndicator size="small" />
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  mark: {
    position: 'absolute',
    top: 12,
    alignSelf: 'center',
    padding: 6,
    borderRadius: 20,
    backgroundColor: 'white',
    boxShadow: '0 1px 4px rgba(0, 0, 0, 0.3)',
  },
})
