import { useKeyboardState } from 'react-native-keyboard-controller'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

/** How much of the window's foot lies under the navigation bar or, while it is open, under the keyboard. */
export function useCoveredFoot() {
  const keyboardHeight = useKeyboardState((keyboard) => keyboard.height)
  const { bottom } = useSafeAreaInsets()
  // The keyboard stands on the window's edge: its height holds the bar's.
  return Math.max(bottom, keyboardHeight)
}
