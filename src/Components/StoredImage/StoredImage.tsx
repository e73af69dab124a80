import type { ReactNode } from 'react'
import { Image, type ImageStyle, type StyleProp } from 'react-native'
import { useStoredImage } from './useStoredImage'

export interface StoredImageProps {
  /** The picture's path on the inventory service. */
  path?: string
  /** For long lists, which read these once for all their rows. */
  baseUrl?: string
  authToken?: string | null
  style?: StyleProp<ImageStyle>
  resizeMode?: 'cover' | 'contain'
  /** Stands in the picture's place while there is none to show. */
  fallback?: ReactNode
  accessibilityLabel?: string
}

/** A picture that the inventory service hands out to signed-in users only. */
export function StoredImage({
  path,
  baseUrl,
  authToken,
  style,
  resizeMode = 'cover',
  fallback = null,
  accessibilityLabel,
}: StoredImageProps) {
  const { picture, fail } = useStoredImage(path, { baseUrl, authToken })
  if (!picture) return fallback
  return (
    <Image
      source={picture.source}
      onError={fail}
      resizeMode={resizeMode}
      accessibilityLabel={accessibilityLabel}
      style={style}
    />
  )
}
