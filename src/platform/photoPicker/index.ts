import * as ExpoImagePicker from 'expo-image-picker'
import { deleteFile, saveAsJpeg } from './saveAsJpeg'
import type { PhotoOptions, PickPhoto } from './types'

type Open = typeof ExpoImagePicker.launchCameraAsync

const options: ExpoImagePicker.ImagePickerOptions = { mediaTypes: 'images', quality: 1 }

let isOpen = false

/**
 * When Android builds the app's screen anew behind the camera, the call never ends. The package still takes it for open
 * then: it answers the next call "cancelled" without opening anything, and is ready again only after that.
 */
async function pick(open: Open) {
  const wasCutOff = isOpen
  isOpen = true
  try {
    const result = await open(options)
    return wasCutOff && result.canceled ? await open(options) : result
  } finally {
    isOpen = false
  }
}

async function deliver(open: Open, { maxSide }: PhotoOptions) {
  const photo = (await pick(open)).assets?.[0]
  if (!photo) return null
  const { uri, width, height, mimeType, fileName } = photo
  const name = fileName ?? 'image'
  if (Math.max(width, height) <= maxSide) return { uri, type: mimeType ?? 'image/jpeg', name }
  try {
    const smaller = await saveAsJpeg(uri, { compress: 0.8 }, width >= height ? { width: maxSide } : { height: maxSide })
    return { uri: smaller.uri, type: 'image/jpeg', name: name.replace(/\.\w+$/, '.jpg') }
  } finally {
    deleteFile(uri) // the package's own copy, also of a picture from the gallery
  }
}

export const takePhoto: PickPhoto = (size) => deliver(ExpoImagePicker.launchCameraAsync, size)
export const choosePhoto: PickPhoto = (size) => deliver(ExpoImagePicker.launchImageLibraryAsync, size)
