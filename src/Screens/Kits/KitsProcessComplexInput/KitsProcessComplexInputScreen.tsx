/*
 * Shows the scan prompt until there are both a component and a location, and then the two choices
 * with the component's details and the confirming arrow. All state lives in `useComponentInput`;
 * the screen only renders it and passes presses back. Clearing either choice leads back to the
 * prompt, and confirming hands the result to `onConfirmPress`.
 */
import { useIntl } from 'react-intl'
import { View } from 'react-native'
import { BusyLayer } from '@/Components/ProcessScanParts/BusyLayer'
import { ArrowBar } from '@/Components/ScanPrompt/ArrowBar'
import { ScanPrompt } from '@/Components/ScanPrompt/ScanPrompt'
import { ScanStepParts } from '@/Components/ScanStepParts/ScanStepParts'
import type { KitComponent } from '@/constants'
import type { ScreenProps } from '@/navigation/routes'
import { BatchScanHeader } from '../BatchScanHeader'
import { ChoiceRow } from '../ChoiceRow'
import type { KitLocation, ScannedKit } from '../kitRules'
import { messages as kitMessages } from '../messages'
import { styles } from '../styles'
import type { KitProcessParams } from '../useKitProcess'
import { DetailView } from './DetailView'
import { messages } from './messages'
import { useComponentInput } from './useComponentInput'

interface ComponentInputResult {
  location: KitLocation
  /**
   * A whole number of at least 1, since an empty or zero box is handed over as 1.
   */
  quantity: number
  /**
   * The code of the component that was scanned in this form, not that of the kit.
   */
  scannedKitBarcode: ScannedKit
}

export interface ComponentInputParams extends KitProcessParams {
  /**
   * The components of the open kit; a scanned tag that is not among them is turned down.
   */
  components: KitComponent[]
  /**
   * When true, the stock at the location is what counts as available, and a component may be
   * refused as fulfilled. When false, what the kit holds counts as available.
   */
  isTopUp: boolean
  /** called once the screen has closed */
  onConfirmPress: (result: ComponentInputResult) => void
}

/** Takes one component with a location and a quantity, in place of scanning it unit by unit. */
export function KitsProcessComplexInputScreen({
  navigation,
  route: { params = {} },
}: ScreenProps<ComponentInputParams>) {
  const { formatMessage } = useIntl()
  const form = useComponentInput(navigation, params)
  const { scan, location, loaded } = form

  // The component is asked for first. If it is cleared later, the location is kept, and the
  // heading asks for a component again.
  if (!scan || !location) {
    return (
      <ScanStepParts.Container>
        <ScanPrompt
          heading={formatMessage(scan ? messages.titleLocation : messages.title)}
          title={params.title}
          onCamera={form.handleNavigateToCameraScan}
          onManual={form.handleNavigateToManualScan}
        />
      </ScanStepParts.Container>
    )
  }

  // `loaded` is missing during the lookup and after a refusal or failure, so the arrow cannot
  // confirm an unchecked component. The choice rows stay, so that the user can clear one and try
  // another.
  return (
    <ScanStepParts.Container>
      <ChoiceRow
        lines={[[formatMessage(kitMessages.location), location.name]]}
        isLocation
        onClear={form.clearLocation}
      />
      <ChoiceRow lines={[[formatMessage(kitMessages.kit), scan.tag]]} onClear={form.clearScan} />
      <BatchScanHeader />
      <View style={styles.list}>
        {loaded && (
          <DetailView
            {...loaded}
            fields={scan.fields}
            quantity={form.quantity}
            handleQuantityChange={form.handleQuantityChange}
            handleBlur={form.handleBlur}
          />
        )}
      </View>
      {loaded && <ArrowBar onPress={form.submit} />}
      {form.isBusy && <BusyLayer />}
    </ScanStepParts.Container>
  )
}
