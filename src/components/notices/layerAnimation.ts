import { Platform } from 'react-native'

/**
 * How a `Modal` comes and goes. In a browser it goes at once: until it is gone it holds the focus, and would take it from
 * the field that the user taps meanwhile.
 */
export const layerAnimation = <Animation extends string>(isOpen: boolean, animation: Animation) =>
  isOpen || Platform.OS !== 'web' ? animation : 'none'
