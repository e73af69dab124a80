import type { ImageSourcePropType } from 'react-native'

export interface Picture {
  source: ImageSourcePropType
  /** In pixels; absent unless asked for. */
  width?: number
  height?: number
  /** To be called once the picture is no longer shown. */
  release: () => void
}

export type LoadPicture = (
  uri: string,
  options: { headers?: Record<string, string>; withSize?: boolean; signal: AbortSignal },
) => Promise<Picture>
