import { type Ref, useImperativeHandle, useRef } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import { useActionName } from '@/Components/useActionName'
import { commonMessages, globalIntl } from '@/i18n'
import { SignatureCanvas } from '@/platform/signature'
import type { SignatureCanvasHandle } from '@/platform/signature/types'
import { toast } from '@/platform/toast'

export interface SignatureCapture {
  /** base64 text of the image, without the data-URI prefix */
  encoded: string
  pathName: string
}

export interface SignaturePadHandle {
  /** the image arrives through `onSaveEvent`; an untouched or cleared pad reports nothing */
  saveImage: () => void
  resetImage: () => void
}

interface SignaturePadProps {
  ref?: Ref<SignaturePadHandle>
  style?: StyleProp<ViewStyle>
  onSaveEvent?: (capture: SignatureCapture) => void
  /** a stroke begins */
  onDragEvent?: () => void
}

/** A white field to sign in. */
export function SignaturePad({ ref, style, onSaveEvent, onDragEvent }: SignaturePadProps) {
  const nameAction = useActionName()
  const canvas = useRef<SignatureCanvasHandle>(null)
  useImperativeHandle(ref, () => ({
    saveImage: () => canvas.current?.readSignature(),
    resetImage: () => canvas.current?.clearSignature(),
  }))
  return (
    <SignatureCanvas
      ref={canvas}
      style={style}
      accessibilityLabel={nameAction('signature')}
      onBegin={onDragEvent}
      onFail={() => toast.error(globalIntl.formatMessage(commonMessages.somethingWentWrong))}
      onOK={(dataUri) => onSaveEvent?.({ encoded: dataUri.replace(/^data:image\/\w+;base64,/, ''), pathName: '' })}
    />
  )
}
