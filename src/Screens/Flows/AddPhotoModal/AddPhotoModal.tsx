/*
 * Collects photos in a sheet before handing them over together. The add button opens the picker,
 * each captured photo joins the draft, and the row shows what is held so far. Nothing reaches the
 * caller until submit.
 */
import { useIntl } from 'react-intl'
import { StyleSheet, View } from 'react-native'
import { AddItemButton } from '@/Components/AddItemButton/AddItemButton'
import { ImagePicker } from '@/Components/ImagePicker/ImagePicker'
import { Images } from '@/Components/Images/Images'
import { PhotoScroll } from '@/Components/PhotoScroll/PhotoScroll'
import { useDraft } from '@/Components/Sheet/useDraft'
import type { PhotoFile } from '@/constants'
import { AddSheet } from '../InputSheet/AddSheet'
import { messages } from './messages'

interface AddPhotoModalProps {
  isVisible: boolean
  onRequestClose: () => void
  /** the list may be empty */
  onSubmit: (photos: PhotoFile[]) => void
}

export function AddPhotoModal({ isVisible, onRequestClose, onSubmit }: AddPhotoModalProps) {
  const { formatMessage } = useIntl()
  const [photos, setPhotos] = useDraft<PhotoFile[]>(isVisible, [])
  // A draft as well, and joined with isVisible below, so the picker cannot be open while the sheet
  // is hidden.
  const [isPicking, setIsPicking] = useDraft(isVisible, false)
  const addPhoto = (photo: PhotoFile) => {
    // The picker closes after each photo; another one takes another tap on the add button.
    setIsPicking(false)
    // Appends to the latest list rather than to the one of this render, so photos that arrive
    // close together are all kept, in order.
    setPhotos((held) => [...held, photo])
  }
  return (
    <>
      <AddSheet
        isVisible={isVisible}
        onRequestClose={onRequestClose}
        texts={messages}
        onSubmit={() => onSubmit(photos)}
      >
        <View style={styles.row}>
          <AddItemButton
            onPressAdd={() => setIsPicking(true)}
            largeImageSource={Images.Picture}
            smallImageSource={Images.Add}
            ratio={64 / 59}
            accessibilityLabel={formatMessage(messages.title)}
          />
          <PhotoScroll images={photos} />
        </View>
      </AddSheet>
      <ImagePicker isOpen={isVisible && isPicking} close={() => setIsPicking(false)} imageCaptured={addPhoto} />
    </>
  )
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', alignItems: 'center' } })
