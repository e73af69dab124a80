import { Directory, Paths } from 'expo-file-system'

/**
 * Deletes the photos of earlier runs. Only open forms hold photos, no stored state does: at the app's start nobody
 * needs one, while later any of them may still have to be sent.
 */
export function clearPhotos() {
  try {
    for (const name of ['ImagePicker', 'ImageManipulator']) {
      const folder = new Directory(Paths.cache, name)
      if (folder.exists) folder.delete()
    }
  } catch (error) {
    console.warn('[clearPhotos]', error)
  }
}
