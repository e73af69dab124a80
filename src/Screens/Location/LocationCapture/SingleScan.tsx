/*
 * Draws the prompt for one code and gives the three ways to enter it a single path: scanner,
 * camera and keyboard end in handleScanInput, which reads the code and calls onScan. It keeps no
 * state of its own. Whether a code is accepted is up to the owner, which reports a refusal through
 * showError and clears it through onHide.
 */
import { useIntl } from 'react-intl'
import { StyleSheet, View } from 'react-native'
import { AlertPopup } from '@/Components/AlertPopup/AlertPopup'
import { IllustratedHeader } from '@/Components/IllustratedHeader/IllustratedHeader'
import { ScanWays } from '@/Components/ScanPrompt/ScanPrompt'
import { ScanStepParts } from '@/Components/ScanStepParts/ScanStepParts'
import { ScreenTitle } from '@/Components/ScreenTitle/ScreenTitle'
import type { Gs1Fields } from '@/constants'
import { navigateTo } from '@/navigation/navigate'
import type { PickedOrderLine } from '@/navigation/routeParams'
import { useBarcodeScanner } from '@/scanning/barcodeInput'
import { parseScanInput } from '@/scanning/codes/decodeBarcode'
import { readXhex } from '@/scanning/codes/hexToAscii'
import { NamedColors, scale } from '@/theme'
import { messages } from './messages'

interface SingleScanProps {
  title: string
  /** the process, at the bottom and on the camera and manual screens */
  processTitle?: string
  /**
   * Gets the code after decoding, with the GS1 fields found in it, and not the raw text of the
   * scan.
   */
  onScan: (code: string, gs1Fields: Gs1Fields) => void
  /** the order line being picked */
  itemScannedInfo?: PickedOrderLine
  /** tells that the owner refuses the last code */
  showError: boolean
  errorTitle: string
  errorDesc: string
  onHide: () => void
}

/** Asks for one code, from scanner, camera or keyboard. */
export function SingleScan(props: SingleScanProps) {
  const { title, processTitle = '', onScan, itemScannedInfo, showError, errorTitle, errorDesc, onHide } = props

  function handleScanInput(scanned: string) {
    // The hexadecimal form is turned into text first, since the parser needs the readable code:
    // XHEX4131 becomes A1 before it is parsed.
    const { code, gs1Fields } = parseScanInput(readXhex(scanned))
    onScan(code, gs1Fields)
  }
  useBarcodeScanner(handleScanInput, { isActivity: false })
  // The other screens get the same handler as the scanner, so a typed or photographed code is
  // decoded in the same way.
  const handleManualScanButtonPressed = () =>
    navigateTo('ManualScan', { title: processTitle, customOnSubmitHandler: handleScanInput })
  const handleCameraScanButtonPressed = () =>
    navigateTo('CameraScan', { title: processTitle, customOnScanHandler: handleScanInput })

  // An order line adds text of unknown length, so the content scrolls then, and the picture in the
  // header makes room for it. Without one a plain View is enough.
  const Body = itemScannedInfo ? ScanStepParts.ScrollBody : View
  return (
    <ScanStepParts.Container>
      <IllustratedHeader title={title} hideImage={!!itemScannedInfo} />
      <Body style={itemScannedInfo && styles.scroll}>
        <ScanStepParts.Body>
          {itemScannedInfo && <OrderLine {...itemScannedInfo} />}
          <ScanWays onManual={handleManualScanButtonPressed} onCamera={handleCameraScanButtonPressed} />
        </ScanStepParts.Body>
      </Body>
      <ScreenTitle>{processTitle}</ScreenTitle>
      <AlertPopup show={showError} title={errorTitle} message={errorDesc} onHide={onHide} />
    </ScanStepParts.Container>
  )
}

/**
 * Shows which item is being picked and where it should lie. Tag and item name are left out when
 * empty.
 */
function OrderLine({ orderItem }: PickedOrderLine) {
  const { formatMessage } = useIntl()
  const { tag, productName, name, locations } = orderItem
  const item = productName || name
  // A place without a name of its own goes by the name of its first nested location. Two places
  // read as "A1, B1"; without a list the result is undefined, and the text about missing
  // information takes over.
  const places = locations?.map((place) => place.name ?? place.location?.[0]?.name).join(', ')
  return (
    <View style={styles.orderLine}>
      {!!tag && <ScanStepParts.PreferredLocation>{tag}</ScanStepParts.PreferredLocation>}
      {!!item && (
        <ScanStepParts.PreferredLocationValue color={NamedColors.Orange}>{item}</ScanStepParts.PreferredLocationValue>
      )}
      <ScanStepParts.PreferredLocation>{formatMessage(messages.locationForItem)}</ScanStepParts.PreferredLocation>
      <ScanStepParts.PreferredLocationValue color={NamedColors.Blue_1}>
        {places ?? formatMessage(messages.noLocationInfo)}
      </ScanStepParts.PreferredLocationValue>
    </View>
  )
}

const styles = StyleSheet.create({ scroll: { flex: 1 }, orderLine: { gap: scale(4), marginBottom: scale(24) } })
