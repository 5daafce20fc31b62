import type { View } from 'react-native'

/** A phone has no way to scroll whatever lies around a view. */
export const scrollIntoSight = (_view: View, _margin: number): void => {}
