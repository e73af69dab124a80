/*
 * Draws a scan chooser from basic components: a picture, a card with heading and description, and
 * a row of three icon tiles. The tiles run the handlers that the opener put into the route
 * parameters, and `mode` changes nothing but the heading. The shared themed styles give the look,
 * with one local style laid over them for the picture.
 */
import { DrawerActions } from '@react-navigation/native'
import { useIntl } from 'react-intl'
import { Image, Pressable, ScrollView, StyleSheet, View } from 'react-native'
import { AppHeader } from '@/Components/AppHeader/AppHeader'
import { createThemedStyles } from '@/Components/createThemedStyles'
import { Icon } from '@/Components/Icon/Icon'
import { Images } from '@/Components/Images/Images'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useColors, useStyles } from '@/Components/useColors'
import type { ScreenProps } from '@/navigation/routes'
import { messages } from './messages'

interface ScanTagParams {
  /**
   * Only 'location' is tested for; any other value, or none, shows the tag heading.
   */
  mode: 'tag' | 'location'
  onCameraPress: () => void
  onRfidPress: () => void
  onManualPress: () => void
}

/** Offers the ways to scan a tag or a location; its opener says what each does. */
export function ScanTagScreen({ navigation, route }: ScreenProps<ScanTagParams>) {
  const { formatMessage } = useIntl()
  const colors = useColors()
  const styles = useStyles(createThemedStyles)
  // With no parameters the handlers are undefined. The optional call in `onPress` then makes a tap
  // do nothing instead of throwing.
  const { mode, onCameraPress, onRfidPress, onManualPress } = route.params ?? {}
  // The icon name doubles as the React key, so no two tiles may share one. The tiles show no text,
  // which is why each has a `label` for screen readers.
  const tiles = [
    { icon: 'camera', testID: 'scan-tag-camera', label: 'Camera', onPress: onCameraPress },
    { icon: 'circuit-board', testID: 'scan-tag-rfid', label: 'RFID', onPress: onRfidPress },
    { icon: 'pen', testID: 'scan-tag-manual', label: 'Manual entry', onPress: onManualPress },
  ]
  return (
    <View style={styles.root}>
      <AppHeader
        title={formatMessage(messages.title)}
        onBackPress={navigation.goBack}
        actions={[
          { icon: 'menu', testID: 'scan-tag-menu', onPress: () => navigation.dispatch(DrawerActions.openDrawer()) },
        ]}
      />
      <ScrollView>
        <View style={[styles.hero, ownStyles.hero]}>
          <Image source={Images.Barcode} resizeMode="cover" style={styles.heroImage} accessibilityIgnoresInvertColors />
        </View>
        <View style={styles.card}>
          <StyledText role="heading" variant="SEMIBOLD" type="xl" color={colors.FOREGROUND} style={styles.heading}>
            {formatMessage(mode === 'location' ? messages.locationHeading : messages.tagHeading)}
          </StyledText>
          <StyledText type="sm" color={colors.MUTED_FOREGROUND} style={styles.description}>
            {formatMessage(messages.description)}
          </StyledText>
          <View style={styles.actionsRow}>
            {tiles.map(({ icon, testID, label, onPress }) => (
              <Pressable
                key={icon}
                role="button"
                testID={testID}
                accessibilityLabel={label}
                onPress={() => onPress?.()}
                style={styles.actionTile}
              >
                <Icon name={icon} size={24} color={colors.PRIMARY} />
              </Pressable>
            ))}
          </View>
        </View>
      </ScrollView>
    </View>
  )
}

/**
 * Placed after `styles.hero` in the style array, so it wins where both set a property. With the
 * height on 'auto' the ratio decides: 400 wide gives about 259 high, and 1024 wide gives 663. No
 * upper limit is set, but the picture sits in the scroll view, so the tiles can still be reached.
 */
const ownStyles = StyleSheet.create({ hero: { height: 'auto', aspectRatio: 1024 / 663 } })
