import { useEffect, useState } from 'react'
import { getInventoryApiUrl } from '@/api/environments'
import { readToken } from '@/api/session'
import { loadPicture } from './loadPicture'
import type { Picture } from './types'

export interface StoredImageOptions {
  /** The picture lies on the device: `path` is its whole address. */
  isLocal?: boolean
  withSize?: boolean
  /** For long lists, which read these once for all their rows. */
  baseUrl?: string
  authToken?: string | null
}

type Outcome = { path?: string; status: 'none' | 'failed' } | { path: string; status: 'ready'; picture: Picture }

async function getAddress(path: string, { isLocal, baseUrl, authToken }: StoredImageOptions) {
  if (isLocal) return { uri: path }
  const url = baseUrl || (await getInventoryApiUrl())
  const token = authToken ?? (await readToken())
  return token ? { uri: url + path, headers: { authorization: `Bearer ${token}` } } : undefined
}

/** A picture of the inventory service, which hands it to signed-in users only. "none": there is nothing to load. */
export function useStoredImage(path: string | undefined, options: StoredImageOptions = {}) {
  const { isLocal, withSize, baseUrl, authToken } = options
  const [outcome, setOutcome] = useState<Outcome>()

  useEffect(() => {
    if (!path) return
    const abort = new AbortController()
    let picture: Picture | undefined
    const load = async () => {
      const address = await getAddress(path, { isLocal, baseUrl, authToken })
      if (abort.signal.aborted) return
      if (!address) return setOutcome({ path, status: 'none' })
      picture = await loadPicture(address.uri, { headers: address.headers, withSize, signal: abort.signal })
      if (abort.signal.aborted) picture.release()
      else setOutcome({ path, status: 'ready', picture })
    }
    load().catch(() => {
      if (!abort.signal.aborted) setOutcome({ path, status: 'failed' })
    })
    return () => {
      abort.abort()
      picture?.release()
    }
  }, [path, isLocal, withSize, baseUrl, authToken])

  // What was found out about another picture says nothing of this one.
  const current = outcome?.path === path ? outcome : undefined
  return {
    status: path ? (current?.status ?? 'loading') : 'none',
    picture: current?.status === 'ready' ? current.picture : undefined,
    /** For the image view, which on the device does the loading itself. */
    fail: () => setOutcome({ path, status: 'failed' }),
  }
}
