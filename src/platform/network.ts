import { getNetworkStateAsync, NetworkStateType } from 'expo-network'

export const network = {
  /** False where the system does not tell, as in a browser. */
  isOnMobileData: (): Promise<boolean> =>
    getNetworkStateAsync().then(
      ({ type }) => type === NetworkStateType.CELLULAR,
      () => false,
    ),
}
