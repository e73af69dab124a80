import type { View } from 'react-native'

/** A ref for what is dragged: a drag is no press. Here the gesture itself takes the touch away from the content. */
export const useDragGuard = (): ((dragged: View | null) => void) | undefined => undefined
