import { useIntl } from 'react-intl'
import { AlertPopup, type AlertPopupProps } from '@/Components/AlertPopup/AlertPopup'
import { ScreenTitle } from '@/Components/ScreenTitle/ScreenTitle'
import { CameraFrame } from './CameraFrame'
import { CameraOverlayParts } from './CameraOverlayParts'
import { messages } from './messages'

interface CameraScanLayoutProps {
  title: string
  /** "Scan the barcode!" unless given */
  instruction?: string
  isActive: boolean
  onBarCodeRead: (scan: { data: string }) => void
  /** tells that the last code was refused */
  refusal?: AlertPopupProps
}

/** A screen that reads one code with the camera. */
export function CameraScanLayout({ title, instruction, isActive, onBarCodeRead, refusal }: CameraScanLayoutProps) {
  const { formatMessage } = useIntl()
  return (
    <CameraOverlayParts.Container>
      <CameraFrame
        instruction={instruction ?? formatMessage(messages.instruction)}
        isActive={isActive}
        onBarCodeRead={onBarCodeRead}
      />
      <ScreenTitle>{title}</ScreenTitle>
      {refusal && <AlertPopup {...refusal} />}
    </CameraOverlayParts.Container>
  )
}
