import { useKeyboardState } from 'react-native-keyboard-controller'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

/** How much of a `SafeArea`'s foot the keyboard covers: the window keeps its size under it. */
export const useKeyboardInset = () => Math.max(0, useKeyboardState(({ height }) => height) - useSafeAreaInsets().bottom)
