import { useSafeAreaInsets } from 'react-native-safe-area-context'

/** The padding that keeps what fills the window's width clear of a turned phone's notch and buttons. */
export function useSideInsets() {
  const { left, right } = useSafeAreaInsets()
  return { paddingLeft: left, paddingRight: right }
}
