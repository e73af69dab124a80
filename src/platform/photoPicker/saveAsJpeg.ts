import { File } from 'expo-file-system'
import { ImageManipulator, SaveFormat, type SaveOptions } from 'expo-image-manipulator'

type Side = { width: number } | { height: number }

/** Writes a picture anew. Its pixels go at once: left to the garbage collector, each photo holds 50 MB for a while. */
export async function saveAsJpeg(uri: string, options: SaveOptions, side?: Side) {
  const job = ImageManipulator.manipulate(uri)
  try {
    if (side) job.resize(side)
    const picture = await job.renderAsync()
    try {
      return await picture.saveAsync({ ...options, format: SaveFormat.JPEG })
    } finally {
      picture.release()
    }
  } finally {
    job.release()
  }
}

/** A file that cannot be deleted must not cost the picture that was made of it. */
export function deleteFile(uri: string) {
  try {
    new File(uri).delete()
  } catch (error) {
    console.warn('[deleteFile]', error)
  }
}
