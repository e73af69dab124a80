import type { PhotoFile } from '@/constants'

export interface PhotoFieldProps {
  label?: string
  /** A path on the inventory service or, with `addNewItem`, the address of a picture on the device. */
  uri?: string
  handleCapture: (photo: PhotoFile) => void
  handleRemovePhoto: () => void
  photoUploading?: boolean
  compact?: boolean
  addNewItem?: boolean
  error?: string
  disabled?: boolean
}

export function PhotoField(_props: PhotoFieldProps) {
  return null
}
