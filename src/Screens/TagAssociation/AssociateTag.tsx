/*
 * Draws the two steps of linking a tag, while useAssociateTag holds the item, the reads and the
 * rules. Whether there is an item decides the step: without one the user is offered the camera or
 * manual entry, with one the reader's tiles, the item's details and any reads. Once an association
 * succeeds the hook clears the item, which brings back the first step.
 */
import { useState } from 'react'
import { useIntl } from 'react-intl'
import { AppHeader } from '@/Components/AppHeader/AppHeader'
import { BusyOverlay } from '@/Components/BusyOverlay/BusyOverlay'
import { RfidSettingsSheet } from '@/Components/RfidSettingsSheet/RfidSettingsSheet'
import { ScanChooser } from '@/Components/ScanChooser/ScanChooser'
import { ScreenContainer } from '@/Components/ScreenContainer/ScreenContainer'
import type { Process } from '@/constants'
import { openDrawer } from '@/navigation/navigate'
import type { ScreenProps } from '@/navigation/routes'
import { ItemDetails, ScannedTags } from './AssociationCards'
import { messages } from './messages'
import { useAssociateTag } from './useAssociateTag'

/**
 * Used in the tag step only, where the item's details and the reads need room as well.
 */
const lowHero = { height: 72 }

/** Links an RFID tag to an item, in two steps: the item's code, then the tag. */
export function AssociateTag({ navigation, route }: ScreenProps<{ process: Process }>) {
  const { formatMessage } = useIntl()
  // The reader's state and actions stay grouped under reader; what remains of the hook's result,
  // such as goBack and isBusy, is read through screen.
  const { item, scannedTags, reader, ...screen } = useAssociateTag(navigation)
  const [isSettingsOpen, setIsSettingsOpen] = useState(false)
  // The footer's test is length > 0 because a bare length of 0 would be passed on as a number to
  // draw. The settings sheet stands outside both steps, so a change of item does not unmount it.
  return (
    <ScreenContainer>
      <AppHeader
        title={route.params?.process?.label}
        onBackPress={screen.goBack}
        actions={[{ icon: 'menu', testID: 'associate-tag-menu', onPress: openDrawer }]}
      />
      {item ? (
        <ScanChooser
          heroStyle={lowHero}
          heading={formatMessage(messages.scanRfidTag)}
          description={formatMessage(messages.scanRfidInfo)}
          tiles={[
            {
              icon: 'circuit-board',
              testID: 'associate-rfid',
              disabled: !reader.isConnected,
              isActive: reader.isReading,
              isBusy: reader.isToggling,
              onPress: reader.toggleReading,
            },
            {
              icon: 'settings',
              testID: 'associate-rfid-settings',
              disabled: !reader.isConnected,
              onPress: () => setIsSettingsOpen(true),
            },
          ]}
          footer={scannedTags.length > 0 && <ScannedTags reads={scannedTags} onRescan={screen.rescan} />}
        >
          <ItemDetails item={item} />
        </ScanChooser>
      ) : (
        <ScanChooser
          heading={formatMessage(messages.scanItem)}
          subheading={formatMessage(messages.barcodeOrImei)}
          description={formatMessage(messages.scanInfo)}
          tiles={[
            { icon: 'camera', testID: 'associate-camera', onPress: screen.openCamera },
            { icon: 'pen', testID: 'associate-manual', onPress: screen.enterManually },
          ]}
        />
      )}
      {screen.isBusy && <BusyOverlay />}
      <RfidSettingsSheet
        isVisible={isSettingsOpen}
        onRequestClose={() => setIsSettingsOpen(false)}
        testID="associate-tag-rfid-settings"
      />
    </ScreenContainer>
  )
}
