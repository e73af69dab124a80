import { useEffect } from 'react'
import { watchQueue } from './watchQueue'

/** Keeps the queue going for as long as the component lives; it never draws its component again. */
export function useBackgroundSyncService() {
  useEffect(watchQueue, [])
}
