/*
 * Lets a form show, add, view and remove one photo. Without a uri it offers a button that opens
 * the image picker; with one it shows a preview that opens full screen, next to a remove button.
 * The photo itself is not kept here: a capture or a removal goes to the owner's callbacks, and the
 * display changes when a new uri comes back. Local state covers just the two overlays, the picker
 * and the viewer. The same content is set into one of two frames, depending on look.
 */
import { useMemo, useState } from 'react'
import { useIntl } from 'react-intl'
import { ActivityIndicator, Image, Pressable, StyleSheet, View } from 'react-native'
import { FieldSeparator } from '@/Components/FieldSeparator/FieldSeparator'
import { Icon } from '@/Components/Icon/Icon'
import { ImagePicker } from '@/Components/ImagePicker/ImagePicker'
import { Images } from '@/Components/Images/Images'
import { InputParts } from '@/Components/InputParts/InputParts'
import { createFrameStyles, LabelledField } from '@/Components/LabelledField/LabelledField'
import { PopupImage } from '@/Components/PopupImage/PopupImage'
import { useStoredImage } from '@/Components/StoredImage/useStoredImage'
import { useActionName } from '@/Components/useActionName'
import { useStyles } from '@/Components/useColors'
import type { PhotoFile } from '@/constants'
import { NamedColors, scale } from '@/theme'
import { messages } from './messages'

interface PhotoFieldProps {
  label?: string
  /** A path on the inventory service or, with `addNewItem`, the address of a picture on the device. */
  uri?: string
  handleCapture: (photo: PhotoFile) => void
  handleRemovePhoto: () => void
  /**
   * Has an effect only while there is no uri: it swaps the add icon for a spinner and blocks the
   * button.
   */
  photoUploading?: boolean
  /**
   * Read by the "palette" look alone, where the label moves inside the frame and the separator and
   * error text are left out.
   */
  compact?: boolean
  addNewItem?: boolean
  error?: string
  /**
   * Blocks adding and removing; an existing photo can still be opened.
   */
  disabled?: boolean
  /** "token" draws it for the token-themed forms */
  look?: 'palette' | 'token'
}

/**
 * Height of the preview before scaling; its width follows from the picture's proportions.
 */
const PREVIEW_HEIGHT = 126

/** The photo of an item in a form. What it shows is its owner's: a photo taken here comes back as `uri`. */
export function PhotoField({
  label,
  uri,
  handleCapture,
  handleRemovePhoto,
  photoUploading,
  compact,
  addNewItem,
  error,
  disabled = false,
  look = 'palette',
}: PhotoFieldProps) {
  const nameAction = useActionName()
  const title = useIntl().formatMessage(messages.photo)
  // An empty label falls back to the title too, so the buttons below have a name to be read out.
  const name = label || title
  const frameStyles = useStyles(createFrameStyles)
  const [isPicking, setIsPicking] = useState(false)
  const [isViewing, setIsViewing] = useState(false)
  // A new photo may lie under the address of the old one.
  const address = useMemo(() => (uri && !addNewItem ? `${uri}?${Date.now()}` : uri), [uri, addNewItem])
  // The address is memoized because Date.now() would otherwise make a new one on each render. It
  // stays the same until uri or addNewItem changes, and a picture on the device is used without
  // the added query.
  const { status, picture, fail } = useStoredImage(address, { isLocal: addNewItem, withSize: true })
  // Keeps the proportions at the fixed height: a picture of 400 by 300 becomes 126 * 400 / 300 =
  // 168 wide. A height of zero or none is replaced by 1 to avoid dividing by zero. Until there is
  // a picture the width equals the height, a square.
  const width = picture ? (PREVIEW_HEIGHT * (picture.width ?? 0)) / (picture.height || 1) : PREVIEW_HEIGHT

  // The preview and the remove button are siblings, not nested, so a press on the one does not
  // trigger the other.
  const content = uri ? (
    <>
      <Pressable onPress={() => setIsViewing(true)} role="button" accessibilityLabel={name} style={styles.preview}>
        {picture ? (
          <Image
            source={picture.source}
            onError={fail}
            resizeMode="contain"
            style={{ width: scale(width), height: scale(PREVIEW_HEIGHT) }}
          />
        ) : (
          <View style={styles.placeholder}>
            {status === 'loading' ? (
              <ActivityIndicator color={NamedColors.Blue_1} />
            ) : (
              <Icon name="image-off" size={scale(32)} color={NamedColors.Grey_3} />
            )}
          </View>
        )}
      </Pressable>
      <Pressable
        onPress={handleRemovePhoto}
        disabled={disabled}
        role="button"
        accessibilityLabel={nameAction('remove', name)}
        hitSlop={4}
        style={styles.remove}
      >
        <Image source={Images.CancelRed} style={styles.removeIcon} />
      </Pressable>
    </>
  ) : (
    <Pressable
      onPress={() => setIsPicking(true)}
      disabled={disabled || photoUploading}
      role="button"
      accessibilityLabel={nameAction('add', name)}
      style={styles.add}
    >
      {photoUploading ? (
        <ActivityIndicator size="small" color={NamedColors.Blue_1} style={styles.spinner} />
      ) : (
        <Image source={Images.PictureBlue} tintColor={disabled ? NamedColors.Gray : undefined} style={styles.addIcon} />
      )}
    </Pressable>
  )
  // The picker and the viewer stand outside both frames, so either look can open them. The viewer
  // gets the same address as the preview, not the bare uri.
  return (
    <>
      {look === 'token' ? (
        <LabelledField label={name} helper={error} isError>
          <View style={[frameStyles.frame, !!error && frameStyles.error, styles.tokenFrame, !!uri && styles.withPhoto]}>
            <View style={styles.tokenContent}>{content}</View>
          </View>
        </LabelledField>
      ) : (
        <InputParts.Container>
          {!compact && <InputParts.Label>{name}</InputParts.Label>}
          <InputParts.InputWrapper disabled={disabled} style={!!uri && styles.withPhoto}>
            <View style={styles.content}>
              {compact && <InputParts.CompactLabel>{name}</InputParts.CompactLabel>}
              {content}
            </View>
          </InputParts.InputWrapper>
          {!compact && <FieldSeparator />}
          {!!error && <InputParts.Error>{error}</InputParts.Error>}
        </InputParts.Container>
      )}
      <ImagePicker
        isOpen={isPicking}
        close={() => setIsPicking(false)}
        imageCaptured={(photo) => {
          // The picker is closed here, not by the owner, which learns only of the photo.
          setIsPicking(false)
          handleCapture(photo)
        }}
      />
      {isViewing && !!uri && <PopupImage uri={address} addNewItem={addNewItem} close={() => setIsViewing(false)} />}
    </>
  )
}

/**
 * The preview is positioned absolutely and adds no height of its own, so withPhoto has to make
 * room for it. Before scaling, a margin of 9, an offset of 3 and a preview of 126 make 138, which
 * fits into 152.
 */
const styles = StyleSheet.create({
  withPhoto: { height: scale(152) },
  content: { flex: 1, marginTop: scale(9) },
  tokenFrame: { minHeight: scale(48), paddingHorizontal: 0 },
  tokenContent: { flex: 1, alignSelf: 'stretch', marginTop: scale(8) },
  add: { position: 'absolute', top: scale(-8), right: 0, padding: scale(12) },
  addIcon: { width: scale(24), height: scale(22.125) },
  spinner: { marginTop: scale(3) },
  preview: { position: 'absolute', top: scale(3), right: scale(13), maxWidth: '80%', overflow: 'hidden' },
  placeholder: {
    width: scale(PREVIEW_HEIGHT),
    height: scale(PREVIEW_HEIGHT),
    alignItems: 'center',
    justifyContent: 'center',
  },
  remove: { position: 'absolute', top: scale(98), left: scale(11), padding: scale(10) },
  removeIcon: { width: scale(21), height: scale(21) },
})
