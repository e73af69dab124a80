import { useIntl } from 'react-intl'
import { ScanPrompt } from '@/Components/ScanPrompt/ScanPrompt'
import { ScanStepParts } from '@/Components/ScanStepParts/ScanStepParts'
import { showAlert } from '@/dialogs'
import { navigateTo } from '@/navigation/navigate'
import type { ScreenProps } from '@/navigation/routes'
import { confirmCustomer } from '@/Screens/Pos/confirmCustomer'
import type { NewOrderParams } from '@/Screens/Pos/params'
import { useBarcodeScanner } from '@/scanning/barcodeInput'
import { useBarcodeTrigger } from '@/scanning/useBarcodeTrigger'
import { messages } from './messages'

/** Waits for the code of a new order's customer. */
export function ScanTeam(props: ScreenProps<NewOrderParams>) {
  const { formatMessage } = useIntl()
  const { params } = props.route
  useBarcodeTrigger()
  useBarcodeScanner((code) => confirmCustomer(props, code), {
    onBlank: () => showAlert({ message: formatMessage(messages.barcodeReadError) }),
  })
  return (
    <ScanStepParts.Container>
      <ScanPrompt
        heading="Scan Customer"
        title={params?.title}
        onManual={() => navigateTo('ScanTeamManualScan', params)}
        onCamera={() => navigateTo('ScanTeamCameraScan', params)}
      />
    </ScanStepParts.Container>
  )
}
