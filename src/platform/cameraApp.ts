import { launchCameraAsync } from 'expo-image-picker'

/** Lets the user take one photo with the system's camera app. It is not saved to the library. */
export async function takeSystemPhoto(): Promise<{ isCancelled: boolean; uri?: string }> {
  const { canceled, assets } = await launchCameraAsync({ mediaTypes: 'images' })
  return { isCancelled: canceled, uri: assets?.[0]?.uri }
}
