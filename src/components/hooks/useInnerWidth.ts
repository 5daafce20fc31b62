import { Platform, useWindowDimensions } from 'react-native'
import { useSafeAreaFrame, useSafeAreaInsets } from 'react-native-safe-area-context'

/**
 * What the notch and the buttons of a turned phone leave of the app's width. On phones the window's size is not always the
 * app's; in a browser the frame does not follow the window.
 */
export function useInnerWidth() {
  const { left, right } = useSafeAreaInsets()
  const frame = useSafeAreaFrame()
  const window = useWindowDimensions()
  return (Platform.OS === 'web' ? window : frame).width - left - right
}
