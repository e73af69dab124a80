/*
 * Draws the scan hub and leaves its decisions to `useScanProduct`, which returns the mode, the
 * location in force, any suggested location, the reader's state and the handlers for the tiles.
 * The mode selects the header title and helps to select the heading, while the tiles stay the same
 * for items and locations. The two reader tiles need a connected reader; the pen and camera tiles
 * wait for the hook's `isEntryDisabled`. A refused code comes back as `refusal` and opens the
 * popup, and the busy overlay and the settings sheet likewise follow flags of the hook, so this
 * component keeps no state of its own.
 */
import { useIntl } from 'react-intl'
import { useWindowDimensions, View } from 'react-native'
import { AlertPopup } from '@/Components/AlertPopup/AlertPopup'
import { AppHeader } from '@/Components/AppHeader/AppHeader'
import { BusyOverlay } from '@/Components/BusyOverlay/BusyOverlay'
import { createThemedStyles } from '@/Components/createThemedStyles'
import { RfidSettingsSheet } from '@/Components/RfidSettingsSheet/RfidSettingsSheet'
import { ScanChooser } from '@/Components/ScanChooser/ScanChooser'
import { ScanLocationChip } from '@/Components/ScanLocationChip/ScanLocationChip'
import { ScreenContainer } from '@/Components/ScreenContainer/ScreenContainer'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useColors, useStyles } from '@/Components/useColors'
import type { ProcessRouteParams } from '@/constants'
import { openDrawer } from '@/navigation/navigate'
import type { ScreenProps } from '@/navigation/routes'
import type { LocationStepParams } from '@/scanning/locationStep'
import { getStepTitle } from '@/scanning/stepTitle'
import { useInvalidCodeTexts } from '@/scanning/useInvalidCodeTexts'
import { getHeading } from './hubMode'
import { messages } from './messages'
import { useScanProduct } from './useScanProduct'

/** The scan hub, which asks for an item or, as `Location`, for a location. */
export interface ScanHubParams extends LocationStepParams {
  /**
   * Not read by the hub's own code, though it travels on with the rest of the parameters to the
   * location entry screens.
   */
  scanType: ProcessRouteParams['scanType']
  /**
   * Heading for processes other than `MoveAB` and `Search`, which have fixed ones. An empty title
   * gives way to the heading of the current mode.
   */
  headerTitle: string
  /** chosen already */
  location: { id: string; name: string }
}

/** On a lower screen the picture gives way to a suggested location, or the tiles would be out of sight. */
const ROOMY_HEIGHT = 760
/**
 * Kept outside the component so that each render passes the same object.
 */
const LOW_PICTURE = { height: 96 }

/** Waits for one code: the item that a process starts with or, as `Location`, the place for what was scanned. */
export function ScanProduct({ navigation, route }: ScreenProps<ScanHubParams>) {
  const { formatMessage } = useIntl()
  const styles = useStyles(createThemedStyles)
  // The route can be opened without parameters, and both the hook and `getHeading` destructure
  // this object, so it must not be undefined.
  const params = route.params ?? {}
  const hub = useScanProduct(navigation, params)
  // `location` comes from the hook and not from `params`, because the user may have cleared the
  // one that the route still carries.
  const { isLocationMode, location, suggestion, reader, refusal } = hub
  // `isLocation` keeps its value when the popup is dismissed, so the texts don't switch to the
  // other kind while it goes away.
  const invalidCode = useInvalidCodeTexts(refusal.isLocation ? 'location' : 'item')
  // Either a plain string, when the opener's `headerTitle` is used, or a message descriptor that
  // still has to be formatted; the `typeof` test below tells them apart.
  const heading = getHeading(params, isLocationMode)
  // Both conditions must hold: a window 700 high with a suggestion gets the 96-high picture, while
  // 760 with one, or 700 without, keeps the normal size. The hook follows window changes, so
  // rotating the device decides this anew.
  const isCramped = useWindowDimensions().height < ROOMY_HEIGHT && !!suggestion
  return (
    <ScreenContainer>
      <AppHeader
        onBackPress={hub.goBack}
        title={formatMessage(isLocationMode ? messages.scanLocationTittle : messages.scanTagTittle)}
        subtitle={params.title && getStepTitle(params.title, params.name)}
        actions={[{ icon: 'menu', testID: 'scan-product-menu', onPress: openDrawer }]}
      />
      <ScanChooser
        heading={typeof heading === 'string' ? heading : formatMessage(heading)}
        description={formatMessage(messages.info)}
        heroStyle={isCramped && LOW_PICTURE}
        tiles={[
          {
            icon: 'circuit-board',
            testID: 'scan-rfid',
            disabled: !reader.isReaderConnected,
            isActive: reader.isReading || reader.isToggling,
            isBusy: reader.isToggling,
            onPress: reader.toggleReading,
          },
          {
            icon: 'pen',
            testID: 'scan-manual',
            disabled: hub.isEntryDisabled,
            onPress: hub.enterManually,
          },
          {
            icon: 'camera',
            testID: 'scan-camera',
            disabled: hub.isEntryDisabled,
            onPress: hub.openCamera,
          },
          {
            icon: 'settings',
            testID: 'scan-rfid-settings',
            disabled: !reader.isReaderConnected,
            onPress: hub.openReaderSettings,
          },
        ]}
      >
        {(!!location?.name || !!suggestion) && (
          <View style={styles.contextBlock}>
            {!!location?.name && (
              <ScanLocationChip
                icon="map-pin"
                label={`${formatMessage(messages.locationDash)}${location.name}`}
                onClear={hub.clearLocation}
                testID="scan-product-location"
              />
            )}
            {!!suggestion && (
              <PreferredLocation
                barcode={params.barcode}
                productName={params.confirmScreenProps?.productName}
                suggestion={suggestion}
              />
            )}
          </View>
        )}
      </ScanChooser>
      {hub.isBusy && <BusyOverlay />}
      <AlertPopup look="token" show={refusal.isShown} {...invalidCode} onHide={hub.dismissRefusal} />
      <RfidSettingsSheet
        isVisible={hub.isReaderSettingsOpen}
        onRequestClose={hub.closeReaderSettings}
        testID="scan-product-rfid-settings"
      />
    </ScreenContainer>
  )
}

interface PreferredLocationProps {
  /**
   * Left out of the card when missing or empty, as is the product name; the caption and the
   * suggestion are drawn regardless.
   */
  barcode?: string
  productName?: string
  /** the location, or why there is none */
  suggestion: string
}

/** Where a guided put-away would have the item. */
function PreferredLocation({ barcode, productName, suggestion }: PreferredLocationProps) {
  // Takes its own texts, colours and styles from hooks, so the parent passes only data.
  const { formatMessage } = useIntl()
  const colors = useColors()
  const styles = useStyles(createThemedStyles)
  return (
    <View style={styles.preferredCard}>
      {!!barcode && (
        <StyledText type="sm" color={colors.MUTED_FOREGROUND}>
          {barcode}
        </StyledText>
      )}
      {!!productName && (
        <StyledText variant="SEMIBOLD" color={colors.DESTRUCTIVE}>
          {productName}
        </StyledText>
      )}
      <StyledText type="sm" color={colors.FOREGROUND}>
        {formatMessage(messages.preferredLocationForItem)}
      </StyledText>
      <StyledText variant="SEMIBOLD" type="xl" color={colors.PRIMARY}>
        {suggestion}
      </StyledText>
    </View>
  )
}
