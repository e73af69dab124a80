import { useIntl } from 'react-intl'
import { AlertPopup } from '@/Components/AlertPopup/AlertPopup'
import { IllustratedHeader } from '@/Components/IllustratedHeader/IllustratedHeader'
import { BusyLayer } from '@/Components/ProcessScanParts/BusyLayer'
import { ArrowBar } from '@/Components/ScanPrompt/ArrowBar'
import { CodeBox } from '@/Components/ScanPrompt/CodeBox'
import { ScanWays } from '@/Components/ScanPrompt/ScanPrompt'
import { ScanStepParts } from '@/Components/ScanStepParts/ScanStepParts'
import { ProcessName } from '@/constants'
import { navigateTo } from '@/navigation/navigate'
import type { ScreenProps } from '@/navigation/routes'
import { useLeaveQuestion } from '@/Screens/Custody/useLeaveQuestion'
import { useNoKeyboard } from '@/scanning/useNoKeyboard'
import { messages } from './messages'
import { useDeparture } from './useDeparture'

interface DepartureParams {
  orderId: string
  orderName: string
  processName: string
  scannedBarcode: string
}

/** The end of a departure: the vehicle that takes the property away. */
export function ExitProcessOrdersDepartureScreen({ navigation, route }: ScreenProps<DepartureParams>) {
  const { formatMessage } = useIntl()
  const { orderId = '', processName = ProcessName.DepatureProcess } = route.params ?? {}
  const { vehicleNumber, ...departure } = useDeparture(navigation, orderId, processName)
  useLeaveQuestion(navigation.goBack)
  useNoKeyboard()

  const askForCode = (screen: 'CameraScan' | 'ManualScan') =>
    navigateTo(screen, { name: processName, returnScreen: 'ExitProcessOrdersDepartureScreen' })

  return (
    <ScanStepParts.Container>
      <IllustratedHeader title={formatMessage(vehicleNumber ? messages.titleConfirm : messages.title)} />
      <ScanStepParts.Body>
        {vehicleNumber ? (
          <CodeBox
            label={formatMessage(messages.vehicleNumber)}
            code={vehicleNumber}
            onClear={departure.clearVehicle}
          />
        ) : (
          <ScanWays onManual={() => askForCode('ManualScan')} onCamera={() => askForCode('CameraScan')} />
        )}
      </ScanStepParts.Body>
      {!!vehicleNumber && <ArrowBar onPress={departure.onConfirmPress} />}
      {departure.isBusy && <BusyLayer />}
      <AlertPopup {...departure.invalidCodePopup} />
    </ScanStepParts.Container>
  )
}
