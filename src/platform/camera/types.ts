import type { ReactNode } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'

/** `CodeCamera` is the back camera, reading product codes. Ask for the camera permission before showing it. */
export type CodeCameraProps = {
  /** The camera runs and reports only while this is set. */
  isActive: boolean
  /** Called with the first code in view, again and again while it stays there. The latest handler is used. */
  onCode: (text: string) => void
  /** Shown in place of the picture when the device has no back camera. Keep the view mounted all the same. */
  fallback?: ReactNode
  /** Fills its parent unless given. */
  style?: StyleProp<ViewStyle>
}
