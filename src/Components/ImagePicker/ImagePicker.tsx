import { useRef } from 'react'
import { useIntl } from 'react-intl'
import { Image, Platform, Pressable, StyleSheet, Text, View } from 'react-native'
import { Button } from '@/Components/Button/Button'
import { DialogLayer } from '@/Components/DialogLayer/DialogLayer'
import { Images } from '@/Components/Images/Images'
import type { PhotoFile } from '@/constants'
import { request } from '@/platform/permissions'
import { choosePhoto, takePhoto } from '@/platform/photoPicker'
import { useAppSelector } from '@/store'
import { NamedColors, NamedFonts, scale } from '@/theme'
import { messages } from './messages'

export interface ImagePickerProps {
  isOpen: boolean
  close: () => void
  /** The sheet stays open: the caller closes it. */
  imageCaptured: (photo: PhotoFile) => void
}

const MAX_SIDES: Record<string, number> = { s: 640, l: 2048 }

/** Takes a photo, or picks one, no larger than the tenant wants its pictures. */
export function ImagePicker({ isOpen, close, imageCaptured }: ImagePickerProps) {
  const { formatMessage } = useIntl()
  const imageSize = useAppSelector((state) => state.application.data?.defaultImageSize)
  const maxSide = MAX_SIDES[imageSize ?? ''] ?? 1024
  const isPicking = useRef(false)

  const pick = async (open: typeof takePhoto) => {
    if (isPicking.current) return
    isPicking.current = true
    try {
      // The camera says itself that it may not be used: the answer is not looked at.
      if (open === takePhoto && Platform.OS === 'android') await askForCamera()
      const photo = await open({ maxSide })
      if (photo) imageCaptured(photo)
    } finally {
      isPicking.current = false
    }
  }
  const askForCamera = () =>
    request('camera', {
      title: formatMessage(messages.cameraPermissionTitle),
      message: formatMessage(messages.cameraPermissionMessage),
      buttonNeutral: formatMessage(messages.askMeLater),
      buttonNegative: formatMessage(messages.cancel),
      buttonPositive: formatMessage(messages.ok),
    }).catch(() => 'denied')

  const option = (source: keyof typeof Images, label: string, open: typeof takePhoto) => (
    <Pressable onPress={() => pick(open)} role="button" style={styles.option}>
      <Image source={Images[source]} resizeMode="contain" style={styles.picture} />
      <Text style={styles.label}>{label}</Text>
    </Pressable>
  )
  return (
    <DialogLayer isVisible={isOpen} onRequestClose={close}>
      <View style={styles.box}>
        {option('Camera', formatMessage(messages.useCamera), takePhoto)}
        {option('Picture', formatMessage(messages.chooseFromGallery), choosePhoto)}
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
