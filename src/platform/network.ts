import { addNetworkStateListener, getNetworkStateAsync, NetworkStateType } from 'expo-network'

export const network = {
  /** False where the system does not tell, as in a browser. */
  isOnMobileData: (): Promise<boolean> =>
    getNetworkStateAsync().then(
      ({ type }) => type === NetworkStateType.CELLULAR,
      () => false,
    ),

  /** True where the system does not tell. */
  isConnected: (): Promise<boolean> =>
    getNetworkStateAsync().then(
      ({ isConnected }) => isConnected !== false,
      () => true,
    ),

  /** Calls back each time the connection is there again. */
  onReturn(listener: () => void): () => void {
    let wasConnected = true
    void network.isConnected().then((isConnected) => (wasConnected = isConnected))
    const subscription = addNetworkStateListener(({ isConnected = false }) => {
      if (isConnected && !wasConnected) listener()
      wasConnected = isConnected
    })
    return () => subscription.remove()
  },
}
