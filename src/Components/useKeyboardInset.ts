import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useCoveredFoot } from './useCoveredFoot'

/** How much of a `SafeArea`'s foot the keyboard covers: the window keeps its size under it. */
export const useKeyboardInset = () => useCoveredFoot() - useSafeAreaInsets().bottom
