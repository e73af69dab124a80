export interface PhotoScrollProps {
  images: { uri: string }[]
  isImageUploading?: boolean
}

export function PhotoScroll(_props: PhotoScrollProps) {
  return null
}
