/*
 * Lays out the batch scanning screen and connects its parts to a single scanning hook. The hook is
 * called once here and its result is spread into the tiles, the list, the footer and the dialogs,
 * so they all work on the same batch. Banners and the location header appear according to the
 * process and the counts, and an overlay covers the screen while the batch is busy. Steps such as
 * typing a code or editing product data are separate screens, reached by navigation with the
 * parameters they need.
 */
import { useState } from 'react'
import { useIntl } from 'react-intl'
import { View } from 'react-native'
import { AppHeader } from '@/Components/AppHeader/AppHeader'
import { BusyOverlay } from '@/Components/BusyOverlay/BusyOverlay'
import { Icon } from '@/Components/Icon/Icon'
import { ProductDataButton } from '@/Components/ProductDataButton/ProductDataButton'
import { RfidSettingsSheet } from '@/Components/RfidSettingsSheet/RfidSettingsSheet'
import type { ScanActionButtonProps } from '@/Components/ScanActionButton/ScanActionButton'
import { ScanActionsRow } from '@/Components/ScanActionsRow/ScanActionsRow'
import { ScreenContainer } from '@/Components/ScreenContainer/ScreenContainer'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useColors, useStyles } from '@/Components/useColors'
import type { ProcessRouteParams } from '@/constants'
import { navigateTo, openDrawer } from '@/navigation/navigate'
import type { ChosenLocation, EnteredProductData, ScannedCode } from '@/navigation/routeParams'
import type { ScreenProps } from '@/navigation/routes'
import { LocationHeader } from '@/Screens/Batch/LocationHeader/LocationHeader'
import { useIsProductDataOffered } from '@/Screens/Batch/useIsProductDataOffered'
import { BatchDialogs } from './BatchDialogs'
import { BatchFooter } from './BatchFooter'
import { EntryList } from './EntryList'
import { messages } from './messages'
import { createThemedStyles } from './styles'
import { type Batch, useBatchScan } from './useBatchScan'

/** A list of scans: what Home, the code and location steps and the product data editor pass to it. */
export interface BatchScanParams extends ProcessRouteParams, ScannedCode, ChosenLocation, EnteredProductData {}

/** Takes many scans into one list and books them at the end: goods in, goods out, move A to B. */
export function BatchScan({ navigation, route }: ScreenProps<BatchScanParams>) {
  const { formatMessage } = useIntl()
  const colors = useColors()
  const styles = useStyles(createThemedStyles)
  // The screen can be opened without parameters, so an empty object stands in and every field must
  // be treated as possibly missing.
  const params = route.params ?? {}
  // Call this hook only here. A second call in a child would create its own state, and the child
  // would no longer follow the list that the others show.
  const batch = useBatchScan(navigation, params)
  const { process, counts, location, disposal } = batch
  return (
    <ScreenContainer edges={['top', 'bottom', 'left', 'right']}>
      <AppHeader
        onBackPress={batch.confirmExitProcess}
        showNetworkStatus
        title={process.record?.label || formatMessage(messages.screenTitle)}
        actions={[{ icon: 'menu', testID: 'batch-scan-menu', onPress: openDrawer }]}
      />
      {process.captureLocation && !!location.name && (
        <LocationHeader
          label={formatMessage(process.isMove ? messages.fromLocation : messages.location)}
          locationName={location.name}
          icon="truck"
          onClear={batch.promptForLocation}
          style={styles.location}
          testID="batch-scan-location"
        />
      )}
      {process.isOfflineGoodsIn && (
        <View style={[styles.banner, styles.offlineBanner]}>
          <Icon name="cloud-off" size={16} color={colors.DESTRUCTIVE} />
          <StyledText variant="MEDIUM" type="sm" color={colors.DESTRUCTIVE}>
            {formatMessage(messages.offline)}
          </StyledText>
        </View>
      )}
      {counts.disposalWarningCount > 0 && (
        <View style={styles.banner}>
          <StyledText variant="MEDIUM" type="sm" color={colors.DESTRUCTIVE} style={styles.bannerText}>
            {formatMessage(messages.disposalWarning, { count: counts.disposalWarningCount })}
          </StyledText>
        </View>
      )}
      <ActionTiles {...batch} />
      <ProductDataOffer process={process} params={params} />
      <EntryList {...batch} config={disposal.config} />
      <BatchFooter {...batch} />
      <BatchDialogs {...batch} />
      {batch.isBusy && <BusyOverlay />}
    </ScreenContainer>
  )
}

/**
 * The row of round-the-clock actions above the list: reading by radio, typing, the camera, box
 * mode, the disposal check and the reader settings. The radio and settings tiles are disabled
 * while no reader is connected, whereas typing and the camera remain available.
 */
function ActionTiles({
  process,
  disposal,
  reader,
  intake,
  toggleRfidReading,
}: Pick<Batch, 'process' | 'disposal' | 'reader' | 'intake' | 'toggleRfidReading'>) {
  const { formatMessage } = useIntl()
  const [areSettingsOpen, setAreSettingsOpen] = useState(false)
  const { title, name, captureLocation, processId } = process
  // Typing and the camera get the same parameters, so both steps know the process they scan for
  // and that the codes belong to a batch.
  const codeParams = { title, captureLocation, name, isBatch: true, processId }
  // A filled tile means that the mode is switched on; for the disposal check, that is the case
  // while a config is present.
  const lookOf = (isOn: boolean) => (isOn ? 'primary' : 'tinted')
  // A tile that the process does not allow leaves false in its place, which the filter removes
  // before the row is drawn. The order of this array is the order on screen.
  const tiles: (ScanActionButtonProps | false)[] = [
    {
      icon: 'circuit-board',
      variant: lookOf(reader.isReading),
      disabled: !reader.isConnected,
      onPress: toggleRfidReading,
      testID: 'batch-scan-rfid',
    },
    {
      icon: 'edit-2',
      onPress: () => navigateTo('ManualScan', codeParams),
      testID: 'batch-scan-manual',
    },
    {
      icon: 'camera',
      onPress: () => navigateTo('CameraScan', codeParams),
      testID: 'batch-scan-camera',
    },
    !!process.record?.enableBoxMode && {
      icon: 'box',
      variant: lookOf(intake.isBoxMode),
      onPress: intake.toggleBoxMode,
      testID: 'batch-scan-box-mode',
    },
    disposal.canCheck && {
      icon: 'circle-alert',
      variant: lookOf(!!disposal.config),
      onPress: disposal.toggle,
      testID: 'batch-scan-disposal-date',
      accessibilityLabel: formatMessage(messages.checkDisposal),
    },
    {
      icon: 'settings',
      disabled: !reader.isConnected,
      onPress: () => setAreSettingsOpen(true),
      testID: 'batch-scan-settings',
    },
  ]
  return (
    <>
      <ScanActionsRow actions={tiles.filter((tile) => !!tile)} />
      <RfidSettingsSheet
        isVisible={areSettingsOpen}
        onRequestClose={() => setAreSettingsOpen(false)}
        testID="batch-scan-rfid-settings"
      />
    </>
  )
}

/**
 * Offers the product data editor where the process calls for it, and marks the button as done once
 * the route carries product data. The current parameters are passed along whole, so that what the
 * editor hands back can keep the process and location the batch was opened with.
 */
function ProductDataOffer({ process, params }: Pick<Batch, 'process'> & { params: Partial<BatchScanParams> }) {
  const styles = useStyles(createThemedStyles)
  // The hooks stand before the early return because React needs them called in the same order on
  // every render.
  const isOffered = useIsProductDataOffered(process.record)
  if (!isOffered) return null
  return (
    <ProductDataButton
      isDone={!!params.productData}
      onPress={() => navigateTo('ProductDataEditor', { ...params, returnScreen: 'BatchScan' })}
      testID="batch-scan-product-data"
      style={styles.productData}
    />
  )
}
