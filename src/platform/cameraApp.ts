import { launchCameraAsync } from 'expo-image-picker'
import { device } from './device'

/** Lets the user take one photo with the system's camera app. It is not saved to the library. */
export async function takeSystemPhoto(): Promise<{ isCancelled: boolean; uri?: string }> {
  // iOS kills an app that opens the camera where there is none.
  if (device.platform === 'ios' && device.isEmulator) throw new Error('A simulator has no camera app.')
  const { canceled, assets } = await launchCameraAsync({ mediaTypes: 'images' })
  return { isCancelled: canceled, uri: assets?.[0]?.uri }
}
