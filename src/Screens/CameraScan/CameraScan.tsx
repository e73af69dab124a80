/*
 * Draws the camera step that reads a barcode: a camera frame with its instruction, a heading, and
 * a popup for a code that was not accepted. The state lives in useCameraScan, which gets the
 * navigation and the route parameters. The frame hands each read to onBarCodeRead; isRejected then
 * opens the popup, and hiding it calls dismissRejection.
 */
import { useIntl } from 'react-intl'
import { AlertPopup } from '@/Components/AlertPopup/AlertPopup'
import { CameraFrame } from '@/Components/CameraOverlayParts/CameraFrame'
import { CameraOverlayParts } from '@/Components/CameraOverlayParts/CameraOverlayParts'
import { ScreenTitle } from '@/Components/ScreenTitle/ScreenTitle'
import { ProcessName } from '@/constants'
import type { ScreenProps } from '@/navigation/routes'
import { messages } from './messages'
import { type CameraScanParams, useCameraScan } from './useCameraScan'

/**
 * Adds a step count to the title unless the process is Orders or has no name. The title "Bag"
 * becomes "Bag (1/2)" for Search and "Bag (1/3)" for other names. The defaults let it run without
 * parameters and give an empty heading.
 */
function getHeading({ title = '', name }: Partial<CameraScanParams> = {}) {
  if (!name || name === ProcessName.Orders) return title
  return `${title} ${name === ProcessName.Search ? '(1/2)' : '(1/3)'}`
}

export function CameraScan({ navigation, route }: ScreenProps<CameraScanParams>) {
  const { formatMessage } = useIntl()
  const heading = getHeading(route.params)
  const { isActive, isRejected, dismissRejection, onBarCodeRead } = useCameraScan(navigation, route.params ?? {})
  return (
    <CameraOverlayParts.Container>
      <CameraFrame
        instruction={formatMessage(messages.instruction)}
        isActive={isActive}
        onBarCodeRead={onBarCodeRead}
      />
      <ScreenTitle>{heading}</ScreenTitle>
      <AlertPopup
        show={isRejected}
        title={formatMessage(messages.invalidItem)}
        message={formatMessage(messages.invalidItemHint)}
        onHide={dismissRejection}
      />
    </CameraOverlayParts.Container>
  )
}
