import type { View } from 'react-native'

/** A ref for what is dragged: a drag is no press. Here the gesture itself takes the touch away from the content. */
export const useDragGuard = (): ((dragged: View | null) => void) | undefined => undefined

/** Here the gesture takes the touch before the pages around the row do: it starts after 10 points, they after 16. */
export const ownMoves = {}
