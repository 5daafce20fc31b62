import { useSafeAreaInsets } from 'react-native-safe-area-context'

/** The padding that keeps content as wide as the window clear of the notch and the system buttons in landscape. */
export function useSideInsets() {
  const { left, right } = useSafeAreaInsets()
  return { paddingLeft: left, paddingRight: right }
}
