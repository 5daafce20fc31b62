import type { ViewStyle } from 'react-native'
import { SimmerEffect } from './SimmerEffect'
import { useTheme } from '@/theme/ThemeProvider'

const lightGradient = ['#EBEBF4', '#D6D6E8', '#EBEBF4'] as const
const darkGradient = ['#000', '#121212', '#222', '#121212'] as const

type SkeletonBlockProps = {
  width: number
  height: number
  radius?: number
  marginTop?: ViewStyle['marginTop']
}

/** One shimmering shape of a skeleton. */
export function SkeletonBlock({ width, height, radius = 4, marginTop }: SkeletonBlockProps) {
  const { isDark } = useTheme()
  return (
    <SimmerEffect
      width={width}
      height={height}
      shimmerColors={isDark ? darkGradient : lightGradient}
      shimmerStyle={{ borderRadius: radius, marginTop }}
    />
  )
}
