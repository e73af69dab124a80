import type { Ref } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'

export type SignatureCanvasHandle = {
  /** Has `onOK` called with the drawing, which stays where it is. Without a stroke there is none, and no call. */
  readSignature(): void
  clearSignature(): void
}

export type SignatureCanvasProps = {
  ref?: Ref<SignatureCanvasHandle>
  /** Receives the drawing as a JPEG on white, as a data URI. */
  onOK: (dataUri: string) => void
  /** The drawing could not be packed. */
  onFail?: () => void
  /** A stroke begins. */
  onBegin?: () => void
  style?: StyleProp<ViewStyle>
  accessibilityLabel?: string
}
