/*
 * Derives both fields of the network state from the browser's online flag, so neither is ever null
 * here.
 */
import type { GetNetworkState, NetworkState, OnNetworkChange } from './types'

const now = (): NetworkState => ({ isConnected: navigator.onLine, isInternetReachable: navigator.onLine })

export const getNetworkState: GetNetworkState = async () => now()

export const onNetworkChange: OnNetworkChange = (listener) => {
  // A queued microtask cannot be taken back: this flag silences the first call when the listener
  // is removed before it.
  let isListening = true
  const tell = () => isListening && listener(now())
  queueMicrotask(tell)
  window.addEventListener('online', tell)
  window.addEventListener('offline', tell)
  return () => {
    isListening = false
    window.removeEventListener('online', tell)
    window.removeEventListener('offline', tell)
  }
}
