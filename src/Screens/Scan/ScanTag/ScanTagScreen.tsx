/*
 * Shows a heading, a description and three tiles for camera, RFID and manual entry, and does no
 * scanning itself. The tiles call the handlers from the route parameters directly, so what happens
 * after a tap is up to the opener.
 */
import { useIntl } from 'react-intl'
import { StyleSheet } from 'react-native'
import { AppHeader } from '@/Components/AppHeader/AppHeader'
import { ScanChooser } from '@/Components/ScanChooser/ScanChooser'
import { ScreenContainer } from '@/Components/ScreenContainer/ScreenContainer'
import { openDrawer } from '@/navigation/navigate'
import type { ScreenProps } from '@/navigation/routes'
import { messages } from './messages'

interface ScanTagParams {
  mode: 'tag' | 'location'
  onCameraPress: () => void
  onRfidPress: () => void
  onManualPress: () => void
}

/** Offers the ways to scan a tag or a location; its opener says what each does. */
export function ScanTagScreen({ navigation, route }: ScreenProps<ScanTagParams>) {
  const { formatMessage } = useIntl()
  // Without parameters the heading is the one for tags and the tiles have no handler.
  const { mode, onCameraPress, onRfidPress, onManualPress } = route.params ?? {}
  return (
    <ScreenContainer>
      <AppHeader
        title={formatMessage(messages.title)}
        onBackPress={navigation.goBack}
        actions={[{ icon: 'menu', testID: 'scan-tag-menu', onPress: openDrawer }]}
      />
      <ScanChooser
        heading={formatMessage(mode === 'location' ? messages.locationHeading : messages.tagHeading)}
        description={formatMessage(messages.description)}
        heroStyle={ownStyles.hero}
        tiles={[
          { icon: 'camera', testID: 'scan-tag-camera', onPress: onCameraPress },
          { icon: 'circuit-board', testID: 'scan-tag-rfid', onPress: onRfidPress },
          { icon: 'pen', testID: 'scan-tag-manual', onPress: onManualPress },
        ]}
      />
    </ScreenContainer>
  )
}

/**
 * The height follows the width: 400 wide gives about 259 high. From a width of about 494 on, the
 * limit of 320 holds, which leaves room for the tiles.
 */
const ownStyles = StyleSheet.create({ hero: { height: 'auto', maxHeight: 320, aspectRatio: 1024 / 663 } })
