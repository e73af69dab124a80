/*
 * Shows one of two views from what useKitsProcess returns: a scan prompt while no kit is open, and
 * after that the kit's components under rows for the location, the kit and the mode. The screen
 * holds no state itself; presses call the hook's functions, and the hook's new values bring the
 * next view. The buttons that enter a component go through withMode, and the two mode buttons at
 * the bottom show only while no mode is chosen.
 */
import { useIntl } from 'react-intl'
import { Images } from '@/Components/Images/Images'
import { BusyLayer } from '@/Components/ProcessScanParts/BusyLayer'
import { ProcessScanParts } from '@/Components/ProcessScanParts/ProcessScanParts'
import { ScanPrompt } from '@/Components/ScanPrompt/ScanPrompt'
import { ScanStepParts } from '@/Components/ScanStepParts/ScanStepParts'
import { ScreenTitle } from '@/Components/ScreenTitle/ScreenTitle'
import { useActionName } from '@/Components/useActionName'
import type { ScreenProps } from '@/navigation/routes'
import { BatchScanHeader } from '../BatchScanHeader'
import { ChoiceRow } from '../ChoiceRow'
import { type KitLocation, Mode, type ScannedKit } from '../kitRules'
import { messages } from '../messages'
import { styles } from '../styles'
import type { KitProcessParams } from '../useKitProcess'
import { DetailView } from './DetailView'
import { useKitsProcess } from './useKitsProcess'

/** Beside the process's own: what a child kit takes over from its parent. */
export interface KitsProcessParams extends KitProcessParams {
  isChildKit: boolean
  scannedKitBarcodeParam: ScannedKit
  locationParam: KitLocation
  selectedModeParam: Mode
}

/** Asks for a kit and lists its components, which are then scanned in or out. */
export function KitsProcessScreen({ navigation, route: { params = {} } }: ScreenProps<KitsProcessParams>) {
  const { formatMessage } = useIntl()
  const nameAction = useActionName()
  const screen = useKitsProcess(navigation, params)
  const { openKit, location, mode, setMode, withMode } = screen
  // The prompt uses these two as they are; once a kit is open they are wrapped in withMode.
  const { handleNavigateToCameraScan: onCamera, handleNavigateToManualScan: onManual } = screen

  // Leaving early also narrows openKit, so the code below can read its tag and fields without
  // another check.
  if (!openKit) {
    // One prompt serves two questions, and only the heading tells whether the location or the kit
    // is awaited.
    const heading = formatMessage(screen.isAwaitingLocation ? messages.titleLocation : messages.title)
    return (
      <ScanStepParts.Container>
        <ScanPrompt heading={heading} title={params.title} onCamera={onCamera} onManual={onManual} />
      </ScanStepParts.Container>
    )
  }

  // The keys are the enum's values, which is why the chosen mode can index the names and the
  // buttons can read modeNames.TOP_UP.
  const modeNames = { [Mode.TOP_UP]: formatMessage(messages.topUp), [Mode.CONSUME]: formatMessage(messages.consume) }
  // Clearing the mode row sets the mode to undefined, which removes that row and brings the two
  // mode buttons back. A kit without a serial number shows its tag alone, since ChoiceRow leaves
  // out a line without a value. BusyLayer comes last so that it is drawn over whatever it
  // overlaps.
  return (
    <ScanStepParts.Container>
      {location && (
        <ChoiceRow
          lines={[[formatMessage(messages.location), location.name]]}
          isLocation
          onClear={screen.clearLocation}
        />
      )}
      <ChoiceRow
        lines={[
          [formatMessage(messages.kit), openKit.tag],
          [formatMessage(messages.serialNumber), openKit.fields.serialNumber],
        ]}
      >
        <ProcessScanParts.RemoveButton onPress={screen.finish} style={styles.done}>
          <ProcessScanParts.RemoveButtonText>{formatMessage(messages.done)}</ProcessScanParts.RemoveButtonText>
        </ProcessScanParts.RemoveButton>
      </ChoiceRow>
      {mode && (
        <ChoiceRow lines={[[formatMessage(messages.mode), modeNames[mode]]]} onClear={() => setMode(undefined)} />
      )}
      <BatchScanHeader
        buttons={[
          { picture: Images.CameraGrey, label: nameAction('camera'), onPress: withMode(onCamera) },
          { picture: Images.Edit, label: nameAction('typeCode'), onPress: withMode(onManual) },
          { iconName: 'clipboard-list', label: formatMessage(messages.openForm), onPress: withMode(screen.openForm) },
        ]}
      />
      <DetailView data={screen.kit} onPress={screen.openChildKit} />
      {!mode && (
        <ScreenTitle
          withoutTitle
          buttons={[
            { label: modeNames.TOP_UP, color: 'green', onPress: () => setMode(Mode.TOP_UP) },
            { label: modeNames.CONSUME, color: 'blue', onPress: () => setMode(Mode.CONSUME) },
          ]}
        />
      )}
      {screen.isBusy && <BusyLayer />}
    </ScanStepParts.Container>
  )
}
