import { useEffect } from 'react'
import { keyValue } from '@/platform/keyValue'
import { onNetworkChange } from '@/platform/network'

/** Notes under "NetworkState" whether the device is connected. */
export function useNetworkMirror() {
  useEffect(
    () =>
      onNetworkChange(({ isConnected }) => {
        if (isConnected !== null) keyValue.setItem('NetworkState', isConnected ? '1' : '0').catch(() => {})
      }),
    [],
  )
}
