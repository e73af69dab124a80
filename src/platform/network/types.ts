/** Null: not known yet. */
export type NetworkState = { isConnected: boolean | null; isInternetReachable: boolean | null }

export type GetNetworkState = () => Promise<NetworkState>
/** Called once with the present state and then at each change. Returns the function that removes the listener. */
export type OnNetworkChange = (listener: (state: NetworkState) => void) => () => void
