/*
 * Shows the photo and signature parts with state kept in memory, so nothing taken or drawn here is
 * saved. Photos runs two separate flows: the picker appends to a list shown by PhotoScroll, and
 * the photo fields share a single address. Signature drives its pad through a ref and counts the
 * save events that come back.
 */
import { useRef, useState } from 'react'
import { Text, View } from 'react-native'
import { AddItemButton } from '@/Components/AddItemButton/AddItemButton'
import { Button } from '@/Components/Button/Button'
import { ImagePicker } from '@/Components/ImagePicker/ImagePicker'
import { Images } from '@/Components/Images/Images'
import { Photo } from '@/Components/Photo/Photo'
import { PhotoField } from '@/Components/PhotoField/PhotoField'
import { PhotoScroll } from '@/Components/PhotoScroll/PhotoScroll'
import { SignaturePad, type SignaturePadHandle } from '@/Components/SignaturePad/SignaturePad'
import type { PhotoFile } from '@/constants'
import { Case, type Section } from './Case'

/**
 * A picture that needs no network. The encoding is required: a raw '#' from the fill colours would
 * end the data address and start a fragment.
 */
const drawn = `data:image/svg+xml,${encodeURIComponent(
  '<svg xmlns="http://www.w3.org/2000/svg" width="600" height="400"><rect width="600" height="400" fill="#2066FF"/><circle cx="200" cy="200" r="120" fill="#FF8720"/></svg>',
)}`

function Photos() {
  // Its length also drives the uploading flag: one photo shows it, two do not, three do again.
  const [photos, setPhotos] = useState<PhotoFile[]>([])
  const [isPicking, setIsPicking] = useState(false)
  const [uri, setUri] = useState<string | undefined>(drawn)
  // Spread into four fields, whose own props come after it and win. The first two show the shared
  // address, so a capture or removal changes both; the other two fix their uri and stay as they
  // are.
  const field = {
    uri,
    addNewItem: true,
    handleCapture: (photo: PhotoFile) => setUri(photo.uri),
    handleRemovePhoto: () => setUri(undefined),
  }
  return (
    <>
      <Case name="AddItemButton, PhotoScroll, ImagePicker">
        <View style={{ flexDirection: 'row' }}>
          <AddItemButton
            largeImageSource={Images.Picture}
            smallImageSource={Images.Add}
            ratio={64 / 59}
            accessibilityLabel="add photo"
            onPressAdd={() => setIsPicking(true)}
          />
          <AddItemButton largeImageSource={Images.Label} smallImageSource={Images.Add} disabled />
          <PhotoScroll images={photos} isImageUploading={photos.length % 2 === 1} />
        </View>
        <ImagePicker
          isOpen={isPicking}
          close={() => setIsPicking(false)}
          imageCaptured={(photo) => {
            // Closes the picker by hand, then appends through the updater form, which builds on
            // the latest list even if this callback is from an earlier draw.
            setIsPicking(false)
            setPhotos((before) => [...before, photo])
          }}
        />
      </Case>
      <PhotoField {...field} />
      <PhotoField {...field} label="Disabled" disabled />
      <PhotoField {...field} label="Uploading" uri={undefined} photoUploading />
      <PhotoField {...field} label="Could not be loaded" addNewItem={false} uri="nothing-here" compact />
      <Case name="Photo: of the inventory service, once signed in">
        <Photo path="/inventory/photo/item-09521234001010" />
      </Case>
    </>
  )
}

const texts = { clear: 'Clear', read: 'Read' }

function Signature() {
  // Null until the pad is mounted, hence the optional calls below.
  const pad = useRef<SignaturePadHandle>(null)
  // Counts the calls of onSaveEvent and ignores what they carry. Clearing the pad does not set it
  // back.
  const [reports, setReports] = useState(0)
  return (
    <>
      <Case name="SignaturePad" height={160}>
        <SignaturePad ref={pad} style={{ borderWidth: 1 }} onSaveEvent={() => setReports((count) => count + 1)} />
      </Case>
      <View style={{ flexDirection: 'row', gap: 8 }}>
        <Button outline onPress={() => pad.current?.resetImage()}>
          {texts.clear}
        </Button>
        <Button onPress={() => pad.current?.saveImage()}>{texts.read}</Button>
      </View>
      <Text>{`Signatures reported: ${reports}`}</Text>
    </>
  )
}

export const photoSections: Section[] = [
  { title: 'Photos', isPalette: true, Content: Photos },
  { title: 'Signature', isPalette: true, Content: Signature },
]
