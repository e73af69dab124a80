/*
 * Offers the camera and the gallery as two rows in a sheet. Both lead to the same photo picker
 * hook, whose callback hands the photo to the caller and then closes the sheet. Backing out of
 * either source therefore leaves the user at the choice.
 */
import { useIntl } from 'react-intl'
import { StyleSheet, View } from 'react-native'
import { Icon } from '@/Components/Icon/Icon'
import { usePhotoPicker } from '@/Components/ImagePicker/usePhotoPicker'
import { useColors } from '@/Components/useColors'
import type { PhotoFile } from '@/constants'
import { RADIUS } from '@/theme'
import { photoMessages as messages } from './messages'
import { ChoiceRow, type ControlledSheet, DetailsSheet } from './SheetParts'

/** Stays open behind camera and gallery, and closes only once they have given a photo. */
export function PhotoPickerSheet({ onPicked, ...sheet }: ControlledSheet & { onPicked: (photo: PhotoFile) => void }) {
  const { formatMessage } = useIntl()
  const colors = useColors()
  const { handleLaunchCamera, handleLaunchImageLibrary } = usePhotoPicker((photo) => {
    onPicked(photo)
    sheet.onClose()
  })
  // The icon's name is also the row's React key, so a further source needs an icon of its own.
  const sources = [
    { icon: 'camera', title: messages.takePhoto, hint: messages.takePhotoHelper, open: handleLaunchCamera },
    {
      icon: 'image',
      title: messages.chooseFromGallery,
      hint: messages.chooseFromGalleryHelper,
      open: handleLaunchImageLibrary,
    },
  ]
  // There is no confirming button, since a press on a row acts at once. The tile's tint is the
  // primary colour with 1A added as its alpha, about 10 percent, which works only if the theme
  // gives that colour as six hex digits.
  return (
    <DetailsSheet
      {...sheet}
      title={formatMessage(messages.title)}
      buttons={{ outlineButton: { label: formatMessage(messages.cancel), onPress: sheet.onClose } }}
    >
      {sources.map(({ icon, title, hint, open }) => (
        <ChoiceRow key={icon} role="button" title={formatMessage(title)} hint={formatMessage(hint)} onPress={open}>
          <View style={[styles.tile, { backgroundColor: `${colors.PRIMARY}1A` }]}>
            <Icon name={icon} size={20} color={colors.PRIMARY} />
          </View>
        </ChoiceRow>
      ))}
    </DetailsSheet>
  )
}

const styles = StyleSheet.create({
  tile: { width: 36, height: 36, alignItems: 'center', justifyContent: 'center', borderRadius: RADIUS.MD },
})
