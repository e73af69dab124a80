import NetInfo, { type NetInfoState } from '@react-native-community/netinfo'
import { useEffect, useState } from 'react'
import type { GetNetworkState, NetworkState, OnNetworkChange, UseIsConnected } from './types'

const toState = ({ isConnected, isInternetReachable }: NetInfoState): NetworkState => ({
  isConnected,
  isInternetReachable,
})

export const getNetworkState: GetNetworkState = async () => toState(await NetInfo.fetch())

export const onNetworkChange: OnNetworkChange = (listener) =>
  NetInfo.addEventListener((state) => listener(toState(state)))

export const useIsConnected: UseIsConnected = () => {
  const [isConnected, setIsConnected] = useState<boolean | null>(null)
  useEffect(() => onNetworkChange((state) => setIsConnected(state.isConnected)), [])
  return isConnected
}
