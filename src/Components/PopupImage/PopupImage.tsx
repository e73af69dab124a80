/*
 * Covers the screen with a dark modal that shows one picture fitted to the window's width.
 * useStoredImage loads it, and its outcome selects what is drawn: the zoomable picture, a spinner
 * while loading, or an icon with an error text. The picture's size is worked out once and given to
 * both the image and ZoomView, which needs it to limit how far the picture can be moved. Whether
 * the popup is open is up to the owner, which mounts it and removes it on close.
 */
import { useIntl } from 'react-intl'
import { ActivityIndicator, Image, Modal, Pressable, StyleSheet, Text, useWindowDimensions, View } from 'react-native'
import { GestureHandlerRootView } from 'react-native-gesture-handler'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { Icon } from '@/Components/Icon/Icon'
import { Images } from '@/Components/Images/Images'
import { useStoredImage } from '@/Components/StoredImage/useStoredImage'
import { useActionName } from '@/Components/useActionName'
import { commonMessages } from '@/i18n'
import { NamedColors, NamedFonts, scale } from '@/theme'
import { ZoomView } from './ZoomView'

interface PopupImageProps {
  /** A path on the inventory service or, with `addNewItem`, the address of a picture on the device. */
  uri?: string
  /**
   * Called by the close button and, through onRequestClose, by the back button on Android.
   */
  close?: () => void
  addNewItem?: boolean
}

/** A picture over the whole screen, to zoom into. */
export function PopupImage({ uri, close, addNewItem }: PopupImageProps) {
  const { formatMessage } = useIntl()
  const nameAction = useActionName()
  const viewport = useWindowDimensions()
  // The modal reaches under the status bar, so the close button is pushed down by the top inset.
  const insets = useSafeAreaInsets()
  const { status, picture, fail } = useStoredImage(uri, { isLocal: addNewItem, withSize: true })
  // Fills the width and keeps the proportions: 1200 by 900 in a window 400 wide gives 400 by 300.
  // A missing width counts as 1 to avoid dividing by zero.
  const size = { width: viewport.width, height: (viewport.width * (picture?.height ?? 0)) / (picture?.width || 1) }
  // The modal has a gesture root of its own because on Android its content lies outside the app's
  // root view, where gestures would not be recognized. The close button comes last so that it lies
  // above ZoomView, which fills the whole layer.
  return (
    <Modal
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      animationType="fade"
      onRequestClose={close}
      aria-label={nameAction('photo')}
    >
      <GestureHandlerRootView style={styles.layer}>
        {picture ? (
          <ZoomView {...size} viewport={viewport}>
            <Image source={picture.source} onError={fail} style={size} />
          </ZoomView>
        ) : status === 'loading' ? (
          <ActivityIndicator size="large" color={NamedColors.white} />
        ) : (
          <View style={styles.failure}>
            <Icon name="image-off" size={scale(48)} color={NamedColors.white} />
            <Text style={styles.text}>{formatMessage(commonMessages.somethingWentWrong)}</Text>
          </View>
        )}
        <Pressable
          onPress={close}
          role="button"
          accessibilityLabel={nameAction('close')}
          style={[styles.close, { top: insets.top }]}
        >
          <Image source={Images.Cancel} style={styles.closeIcon} />
        </Pressable>
      </GestureHandlerRootView>
    </Modal>
  )
}

const styles = StyleSheet.create({
  layer: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgba(0, 0, 0, 0.8)' },
  failure: { alignItems: 'center', gap: scale(12) },
  text: { fontFamily: NamedFonts.regular, fontSize: scale(16), color: NamedColors.white },
  close: {
    position: 'absolute',
    right: scale(12),
    margin: scale(12),
    padding: scale(6),
    borderRadius: scale(22),
    backgroundColor: 'rgba(255, 255, 255, 0.7)',
  },
  closeIcon: { width: scale(32), height: scale(32) },
})
