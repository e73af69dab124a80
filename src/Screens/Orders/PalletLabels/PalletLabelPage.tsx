import { useNavigation } from '@react-navigation/native'
import { useIntl } from 'react-intl'
import { OrderHeading } from '@/Components/OrderHeading/OrderHeading'
import { Print } from '@/Components/Print/Print'
import { BusyLayer } from '@/Components/ProcessScanParts/BusyLayer'
import { ScanHistoryParts } from '@/Components/ScanHistoryParts/ScanHistoryParts'
import { showAlert } from '@/dialogs'
import { type PrintSelection, selectIsLocalPrinting } from '@/printing/printChoices'
import { readPrintFailure } from '@/printing/printFailure'
import { useAppSelector } from '@/store'
import { useBusy } from '@/utils/useBusy'
import { messages } from './messages'

interface PalletLabelPageProps {
  title: string
  color: string
  /** a pallet id or a delivery number; it comes back in the selection */
  tag: string
  /** throws unless the labels were printed */
  print: (selection: PrintSelection) => Promise<void>
}

/** The print panel under an order's heading. It leaves after a success, and stays for another try after a failure. */
export function PalletLabelPage({ title, color, tag, print }: PalletLabelPageProps) {
  const { formatMessage } = useIntl()
  const navigation = useNavigation()
  const allowLocalPrinting = useAppSelector(selectIsLocalPrinting)
  const [isBusy, whileBusy] = useBusy()
  // The user may have gone back while the printer was at work.
  const close = () => navigation.isFocused() && navigation.goBack()

  const onPrintSubmit = (selection: PrintSelection) =>
    whileBusy(async () => {
      const attention = formatMessage(messages.attention)
      try {
        await print(selection)
        showAlert({ title: attention, message: formatMessage(messages.printSuccess), onSuccessPress: close })
      } catch (error) {
        showAlert({ title: attention, message: readPrintFailure(error).message })
      }
    })

  return (
    <ScanHistoryParts.Container>
      <OrderHeading title={title} color={color} onClose={close} />
      <Print tag={tag} allowLocalPrinting={allowLocalPrinting} close={close} onPrintPress={onPrintSubmit} />
      {isBusy && <BusyLayer />}
    </ScanHistoryParts.Container>
  )
}
