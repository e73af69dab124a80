import { ImageManipulator, SaveFormat } from 'expo-image-manipulator'
import * as ExpoImagePicker from 'expo-image-picker'
import type { PhotoOptions, PickPhoto } from './types'

const options: ExpoImagePicker.ImagePickerOptions = { mediaTypes: 'images', quality: 1 }

async function deliver(open: () => Promise<ExpoImagePicker.ImagePickerResult>, { maxSide }: PhotoOptions) {
  const photo = (await open()).assets?.[0]
  if (!photo) return null
  const { uri, width, height, mimeType, fileName } = photo
  const name = fileName ?? 'image'
  if (Math.max(width, height) <= maxSide) return { uri, type: mimeType ?? 'image/jpeg', name }
  const side = width >= height ? { width: maxSide } : { height: maxSide }
  const picture = await ImageManipulator.manipulate(uri).resize(side).renderAsync()
  const saved = await picture.saveAsync({ format: SaveFormat.JPEG, compress: 0.8 })
  return { uri: saved.uri, type: 'image/jpeg', name: name.replace(/\.\w+$/, '.jpg') }
}

export const takePhoto: PickPhoto = (size) => deliver(() => ExpoImagePicker.launchCameraAsync(options), size)
export const choosePhoto: PickPhoto = (size) => deliver(() => ExpoImagePicker.launchImageLibraryAsync(options), size)
