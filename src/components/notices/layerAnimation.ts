import { Platform } from 'react-native'

/**
 * How a `Modal` opens and closes. In a browser it closes at once: until it is gone it keeps the focus, and would take it
 * from a field that the user taps meanwhile.
 */
export const layerAnimation = <Animation extends string>(isOpen: boolean, animation: Animation) =>
  isOpen || Platform.OS !== 'web' ? animation : 'none'
