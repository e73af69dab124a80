import { Image } from 'react-native'
import type { LoadPicture } from './types'

export const loadPicture: LoadPicture = async (uri, { headers, withSize }) => {
  const size = withSize ? await Image.getSizeWithHeaders(uri, headers ?? {}) : undefined
  return { source: { uri, headers }, ...size, release: () => {} }
}
