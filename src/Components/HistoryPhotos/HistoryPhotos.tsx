/*
 * Lets a user add photos to one item's history and see the ones added since the component was
 * mounted. The tile opens the picker, the picker hands over a photo, and the photo joins the strip
 * once its upload has succeeded. An upload in progress blocks the tile, so uploads started from it
 * run one after another.
 */
import { useState } from 'react'
import { useIntl } from 'react-intl'
import { addHistoryPhoto } from '@/api/items'
import { throwUnsuccessful } from '@/api/throwRefusal'
import { AddItemButton } from '@/Components/AddItemButton/AddItemButton'
import { ImagePicker } from '@/Components/ImagePicker/ImagePicker'
import { Images } from '@/Components/Images/Images'
import { PhotoScroll } from '@/Components/PhotoScroll/PhotoScroll'
import { useActionName } from '@/Components/useActionName'
import type { PhotoFile } from '@/constants'
import { showAlert } from '@/dialogs'
import { messages } from './messages'

/** Adds pictures to an item's history, and shows those added here. Its tile and strip stand in the owner's row. */
export function HistoryPhotos({ itemId, disabled }: { itemId: string; disabled?: boolean }) {
  const { formatMessage } = useIntl()
  const nameAction = useActionName()
  const [pictures, setPictures] = useState<PhotoFile[]>([])
  const [isUploading, setIsUploading] = useState(false)
  const [isPickerOpen, setIsPickerOpen] = useState(false)

  async function handleImageCaptured(picture: PhotoFile) {
    setIsUploading(true)
    // ImagePicker leaves closing to its caller. Doing it before the upload means the sheet is not
    // held open by a slow request.
    setIsPickerOpen(false)
    try {
      // Standing inside the try, an error thrown by throwUnsuccessful takes the same way as a
      // rejected request: the alert shows and the picture is left out of the strip.
      throwUnsuccessful(await addHistoryPhoto(itemId, picture))
      // The updater form appends to the list as it is now, not to the one this call saw before
      // waiting for the upload.
      setPictures((before) => [...before, picture])
    } catch {
      showAlert({ message: formatMessage(messages.imageUploadError) })
    }
    // Runs after a success and after a caught failure alike; left at true, the flag would keep the
    // tile from opening the picker again.
    setIsUploading(false)
  }

  return (
    <>
      <AddItemButton
        largeImageSource={Images.Picture}
        smallImageSource={Images.Add}
        ratio={64 / 59}
        disabled={disabled}
        accessibilityLabel={nameAction('add', nameAction('photo'))}
        onPressAdd={() => !isUploading && setIsPickerOpen(true)}
      />
      <PhotoScroll images={pictures} isImageUploading={isUploading} />
      <ImagePicker isOpen={isPickerOpen} close={() => setIsPickerOpen(false)} imageCaptured={handleImageCaptured} />
    </>
  )
}
