import { useIntl } from 'react-intl'
import { CodeBox } from '@/Components/ScanPrompt/CodeBox'
import { ProcessName } from '@/constants'
import type { ScreenProps } from '@/navigation/routes'
import { CodeStep } from '@/Screens/Custody/CodeStep'
import { useLeaveQuestion } from '@/Screens/Custody/useLeaveQuestion'
import { useNoKeyboard } from '@/scanning/useNoKeyboard'
import { messages } from './messages'
import { useDeparture } from './useDeparture'

interface DepartureParams {
  orderId: string
  processName: string
  /** Loads the order's details again, and gives whether it has departed. */
  checkDeparture: () => Promise<boolean>
  scannedBarcode: string
}

/** The end of a departure: the vehicle that takes the property away. */
export function OrdersDepartureScreen({ navigation, route }: ScreenProps<DepartureParams>) {
  const { formatMessage } = useIntl()
  const { orderId = '', processName = ProcessName.DepatureProcess, checkDeparture } = route.params ?? {}
  const { vehicleNumber, ...departure } = useDeparture(navigation, orderId, processName, checkDeparture)
  useLeaveQuestion(navigation.goBack)
  useNoKeyboard()

  return (
    <CodeStep
      title={formatMessage(vehicleNumber ? messages.titleConfirm : messages.title)}
      codeParams={{ name: processName, returnScreen: 'ExitProcessOrdersDepartureScreen' }}
      hasCode={!!vehicleNumber}
      onNext={departure.onConfirmPress}
      isBusy={departure.isBusy}
      invalidCodePopup={departure.invalidCodePopup}
    >
      <CodeBox label={formatMessage(messages.vehicleNumber)} code={vehicleNumber} onClear={departure.resetPallet} />
    </CodeStep>
  )
}
