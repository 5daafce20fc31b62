import { useWindowDimensions } from 'react-native'

export type Orientation = 'PORTRAIT' | 'LANDSCAPE'

export function useOrientation(): Orientation {
  const { width, height } = useWindowDimensions()
  return width > height ? 'LANDSCAPE' : 'PORTRAIT'
}
