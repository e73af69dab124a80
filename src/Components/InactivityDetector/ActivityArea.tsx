import { type ReactNode, useEffect } from 'react'
import { Keyboard, StyleSheet, View } from 'react-native'

export interface ActivityAreaProps {
  onActivity: () => void
  children: ReactNode
}

/** Tells of each touch inside it, dialogs included, and of the keyboard coming and going. */
export function ActivityArea({ onActivity, children }: ActivityAreaProps) {
  useEffect(() => {
    const subscriptions = [
      Keyboard.addListener('keyboardDidShow', onActivity),
      Keyboard.addListener('keyboardDidHide', onActivity),
    ]
    return () => {
      for (const subscription of subscriptions) subscription.remove()
    }
  }, [onActivity])
  // Asked at the start of every touch, before anything inside; "false" leaves the touch to the screen.
  const onTouch = () => {
    onActivity()
    return false
  }
  return (
    <View style={styles.area} onStartShouldSetResponderCapture={onTouch}>
      {children}
    </View>
  )
}

const styles = StyleSheet.create({ area: { flex: 1 } })
