import type { PhotoFile } from '@/constants'

export interface ImagePickerProps {
  isOpen: boolean
  close: () => void
  /** The sheet stays open: the caller closes it. */
  imageCaptured: (photo: PhotoFile) => void
}

export function ImagePicker(_props: ImagePickerProps) {
  return null
}
