import { useFocusEffect } from '@react-navigation/native'
import { useIntl } from 'react-intl'
import { ScanPrompt } from '@/Components/ScanPrompt/ScanPrompt'
import { ScanStepParts } from '@/Components/ScanStepParts/ScanStepParts'
import { ScannerMode } from '@/constants'
import { navigateTo } from '@/navigation/navigate'
import type { ScreenProps } from '@/navigation/routes'
import { showAlert } from '@/platform/alert/dialogs'
import { confirmCustomer } from '@/Screens/Pos/confirmCustomer'
import type { NewOrderParams } from '@/Screens/Pos/params'
import { useBarcodeScanner } from '@/scanning/barcodeInput'
import { PellumoRFID } from '@/scanning/rfidScanner'
import { messages } from './messages'

const readBarcodes = () => void PellumoRFID.setMode(ScannerMode.BARCODE).catch(console.log)

/** Waits for the code of a new order's customer. */
export function ScanTeam(props: ScreenProps<NewOrderParams>) {
  const { formatMessage } = useIntl()
  const { params } = props.route
  useFocusEffect(readBarcodes)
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
