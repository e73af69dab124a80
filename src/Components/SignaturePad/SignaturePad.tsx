import type { Ref } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'

export interface SignatureCapture {
  /** base64 text of the image, without the data-URI prefix */
  encoded: string
  pathName: string
}

export interface SignaturePadHandle {
  /** the image arrives through `onSaveEvent` */
  saveImage: () => void
  resetImage: () => void
}

export interface SignaturePadProps {
  ref?: Ref<SignaturePadHandle>
  style?: StyleProp<ViewStyle>
  onSaveEvent?: (capture: SignatureCapture) => void
  /** a stroke begins */
  onDragEvent?: () => void
}

export function SignaturePad(_props: SignaturePadProps) {
  return null
}
