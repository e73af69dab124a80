import type { WatchSending } from './types'

/** The browser refuses a request at once while the device has no network at all. Of other failures it tells nothing. */
export const watchSending: WatchSending = () => {
  const hasNetwork = navigator.onLine
  return () => !hasNetwork
}
