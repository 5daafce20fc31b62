import { Platform, useWindowDimensions } from 'react-native'
import { useSafeAreaFrame, useSafeAreaInsets } from 'react-native-safe-area-context'

/**
 * The app's width without the notch and the system buttons of a phone in landscape. On phones the window's size is not
 * always the app's; in a browser the safe-area frame does not follow the window.
 */
export function useSafeAreaWidth() {
  const { left, right } = useSafeAreaInsets()
  const frame = useSafeAreaFrame()
  const window = useWindowDimensions()
  return (Platform.OS === 'web' ? window : frame).width - left - right
}
