/*
 * Shows a sheet with two ways to get a photo, the camera and the gallery, and a cancel button. The
 * sheet only draws: permission, size limit and error messages are handled in usePhotoPicker, which
 * passes a photo straight to the caller's imageCaptured. Visibility belongs to the caller through
 * isOpen and close.
 */
import { useIntl } from 'react-intl'
import { Image, Pressable, StyleSheet, Text, View } from 'react-native'
import { Button } from '@/Components/Button/Button'
import { DialogLayer } from '@/Components/DialogLayer/DialogLayer'
import { Images } from '@/Components/Images/Images'
import type { PhotoFile } from '@/constants'
import { NamedColors, NamedFonts, scale } from '@/theme'
import { messages } from './messages'
import { usePhotoPicker } from './usePhotoPicker'

interface ImagePickerProps {
  isOpen: boolean
  /**
   * Called by the cancel button and when the dialog layer asks to be closed, but not after a photo
   * or an error.
   */
  close: () => void
  /** The sheet stays open: the caller closes it. */
  imageCaptured: (photo: PhotoFile) => void
}

/** Takes a photo, or picks one. */
export function ImagePicker({ isOpen, close, imageCaptured }: ImagePickerProps) {
  const { formatMessage } = useIntl()
  // The callback goes in unwrapped, so a caller that wants the sheet gone after a photo must do
  // that in imageCaptured, as HistoryPhotos does.
  const { handleLaunchCamera, handleLaunchImageLibrary } = usePhotoPicker(imageCaptured)

  // Builds one row of the sheet. The source is a key of Images, so a picture name that does not
  // exist there fails the type check.
  const option = (source: keyof typeof Images, label: string, open: () => void) => (
    <Pressable onPress={open} role="button" style={styles.option}>
      <Image source={Images[source]} resizeMode="contain" style={styles.picture} />
      <Text style={styles.label}>{label}</Text>
    </Pressable>
  )
  return (
    <DialogLayer isVisible={isOpen} onRequestClose={close}>
      <View style={styles.box}>
        {option('Camera', formatMessage(messages.useCamera), handleLaunchCamera)}
        {option('Picture', formatMessage(messages.chooseFromGallery), handleLaunchImageLibrary)}
        <View style={styles.cancel}>
          <Button outline onPress={close}>
            {formatMessage(messages.cancel)}
          </Button>
        </View>
      </View>
    </DialogLayer>
  )
}

const styles = StyleSheet.create({
  box: { maxWidth: '90%', padding: scale(24), gap: scale(8), backgroundColor: NamedColors.white },
  option: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 44,
    paddingVertical: scale(8),
    paddingHorizontal: scale(10),
    gap: scale(8),
    borderRadius: scale(4),
    backgroundColor: NamedColors.Blue_1,
  },
  picture: { width: scale(28), height: scale(24) },
  label: { flexShrink: 1, fontFamily: NamedFonts.regular, fontSize: scale(18), color: NamedColors.white },
  cancel: { flexDirection: 'row' },
})
