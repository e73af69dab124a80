import { useSyncExternalStore } from 'react'
import type { GetNetworkState, NetworkState, OnNetworkChange, UseIsConnected } from './types'

const now = (): NetworkState => ({ isConnected: navigator.onLine, isInternetReachable: navigator.onLine })

export const getNetworkState: GetNetworkState = async () => now()

function subscribe(listener: () => void) {
  window.addEventListener('online', listener)
  window.addEventListener('offline', listener)
  return () => {
    window.removeEventListener('online', listener)
    window.removeEventListener('offline', listener)
  }
}

export const onNetworkChange: OnNetworkChange = (listener) => {
  let isListening = true
  queueMicrotask(() => isListening && listener(now()))
  const remove = subscribe(() => listener(now()))
  return () => {
    isListening = false
    remove()
  }
}

export const useIsConnected: UseIsConnected = () => useSyncExternalStore(subscribe, () => navigator.onLine)
