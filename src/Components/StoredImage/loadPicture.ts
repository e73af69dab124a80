import { Image } from 'react-native'
import type { LoadPicture } from './types'

export const loadPicture: LoadPicture = async (uri, { headers, withSize }) => {
  const size = withSize ? await Image.getSizeWithHeaders(uri, headers ?? {}) : undefined
  // Android's image view passes the headers on only from a list of sources.
  return { source: [{ uri, headers }], ...size, release: () => {} }
}
