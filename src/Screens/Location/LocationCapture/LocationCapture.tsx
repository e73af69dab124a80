/*
 * Shows the location step in one of two states: a prompt for a scan while there is no location,
 * and a page to confirm it once there is one. useLocationCapture holds the state and does the
 * work; this component draws it and passes scans and presses back. A busy layer and the question
 * about stock lie on top of either state.
 */
import { useIntl } from 'react-intl'
import { StyleSheet, View } from 'react-native'
import { ConfirmPreferredLocationModal } from '@/Components/ConfirmPreferredLocationModal/ConfirmPreferredLocationModal'
import { IllustratedHeader } from '@/Components/IllustratedHeader/IllustratedHeader'
import { BusyLayer } from '@/Components/ProcessScanParts/BusyLayer'
import { Property } from '@/Components/Property/Property'
import { ScanStepParts } from '@/Components/ScanStepParts/ScanStepParts'
import { ScreenTitle } from '@/Components/ScreenTitle/ScreenTitle'
import type { Variant } from '@/constants'
import type { CapturedLocation, PickedOrderLine } from '@/navigation/routeParams'
import type { ScreenProps } from '@/navigation/routes'
import { useInvalidCodeTexts } from '@/scanning/useInvalidCodeTexts'
import { messages } from './messages'
import { SingleScan } from './SingleScan'
import { useLocationCapture } from './useLocationCapture'

/**
 * The hook reads these as optional. Verification counts as on when it is left out and skipping the
 * confirmation as off; without onEnter the screen just closes.
 */
export interface LocationCaptureParams {
  processTitle: string
  /** `variant` is the stock to take when the user settled for less than the line needs */
  onEnter: (location: CapturedLocation, variant?: Variant) => void
  /** looks the location up, and makes it when it is new; on unless switched off */
  shouldVerifyLocationOnServer: boolean
  /**
   * If the line lists at least one location, the scanned one is looked up even with verification
   * switched off, because the stock check needs its id.
   */
  itemScannedInfo: PickedOrderLine
  /** the items that the caller has met, whose codes are no location */
  getItemTags: () => Promise<(string | undefined)[]>
  /**
   * Closes the screen right after a valid scan. A question about stock is then not asked either,
   * and onEnter gets no variant.
   */
  skipEnterConfirmation: boolean
}

/** Asks for one location and gives it back to the screen that asked. */
export function LocationCapture({ navigation, route }: ScreenProps<LocationCaptureParams>) {
  const { formatMessage } = useIntl()
  const invalidCode = useInvalidCodeTexts('location')
  const params = route.params ?? {}
  const capture = useLocationCapture(navigation, params)
  // A scan sets both together, so while the question is open the confirm page already lies beneath
  // it. Closing the question clears both and brings the prompt back.
  const { location, question } = capture
  const title = formatMessage(messages.title)
  return (
    <View style={styles.screen}>
      {location ? (
        <ScanStepParts.Container>
          <IllustratedHeader title={title} />
          <ScanStepParts.Body>
            <Property type="text" label={formatMessage(messages.location)} value={location.name} index={0} />
          </ScanStepParts.Body>
          <ScreenTitle buttons={[{ label: formatMessage(messages.enter), color: 'blue', onPress: capture.confirm }]}>
            {params.processTitle}
          </ScreenTitle>
        </ScanStepParts.Container>
      ) : (
        <SingleScan
          title={title}
          processTitle={params.processTitle}
          itemScannedInfo={params.itemScannedInfo}
          onScan={capture.handleScan}
          showError={capture.isRefused}
          errorTitle={invalidCode.title}
          errorDesc={invalidCode.message}
          onHide={capture.dismissRefusal}
        />
      )}
      {capture.isBusy && <BusyLayer />}
      <ConfirmPreferredLocationModal
        isVisible={!!question}
        modalData={question}
        onConfirm={(name, id, _itemData, variant) => capture.chooseLocation(name, id, variant)}
        onRequestClose={capture.scanAgain}
      />
    </View>
  )
}

const styles = StyleSheet.create({ screen: { flex: 1 } })
