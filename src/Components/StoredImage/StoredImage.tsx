import type { ReactNode } from 'react'
import type { ImageStyle, StyleProp } from 'react-native'

export interface StoredImageProps {
  /** The picture's path on the inventory service. */
  path: string
  style?: StyleProp<ImageStyle>
  resizeMode?: 'cover' | 'contain'
  /** Shown in the picture's place while there is none to show. */
  fallback?: ReactNode
  accessibilityLabel?: string
}

/** A picture that the inventory service hands out to signed-in users only. */
export function StoredImage(_props: StoredImageProps) {
  return null
}
