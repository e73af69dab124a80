import { useEffect, useState } from 'react'
import { getInventoryApiUrl } from '@/api/environments'
import { readToken } from '@/api/session'
import type { StoredImageOptions } from './useStoredImage'

export type PhotoSource = Pick<StoredImageOptions, 'baseUrl' | 'authToken'>

/** Read once for all rows of a list. Until it is known, a row with a photo reads it for itself. */
export function usePhotoSource() {
  const [source, setSource] = useState<PhotoSource>({})
  useEffect(() => {
    Promise.all([getInventoryApiUrl(), readToken()])
      .then(([baseUrl, authToken]) => setSource({ baseUrl, authToken }))
      .catch((error) => console.log('[usePhotoSource]', error))
  }, [])
  return source
}
