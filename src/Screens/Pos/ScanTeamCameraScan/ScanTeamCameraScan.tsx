import { useIntl } from 'react-intl'
import { CameraScanLayout } from '@/Components/CameraOverlayParts/CameraScanLayout'
import type { ScreenProps } from '@/navigation/routes'
import { useIsScreenActive } from '@/navigation/useIsScreenActive'
import { confirmCustomer } from '@/Screens/Pos/confirmCustomer'
import type { NewOrderParams } from '@/Screens/Pos/params'
import { messages } from './messages'

/** Reads the customer's code with the camera. */
export function ScanTeamCameraScan(props: ScreenProps<NewOrderParams>) {
  const { formatMessage } = useIntl()
  return (
    <CameraScanLayout
      title={props.route.params?.title ?? ''}
      instruction={formatMessage(messages.instruction)}
      isActive={useIsScreenActive()}
      onBarCodeRead={({ data }) => confirmCustomer(props, data)}
    />
  )
}
