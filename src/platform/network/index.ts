/*
 * Reduces what NetInfo reports to the two fields of `NetworkState`, for a single question and for
 * a subscription alike.
 */
import NetInfo, { type NetInfoState } from '@react-native-community/netinfo'
import type { GetNetworkState, NetworkState, OnNetworkChange } from './types'

const toState = ({ isConnected, isInternetReachable }: NetInfoState): NetworkState => ({
  isConnected,
  isInternetReachable,
})

export const getNetworkState: GetNetworkState = async () => toState(await NetInfo.fetch())

/**
 * NetInfo itself calls a new listener with the latest state.
 */
export const onNetworkChange: OnNetworkChange = (listener) =>
  NetInfo.addEventListener((state) => listener(toState(state)))
