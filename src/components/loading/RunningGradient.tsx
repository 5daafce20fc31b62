import { LinearGradient } from 'expo-linear-gradient'
import { useEffect } from 'react'
import Animated, {
  cancelAnimation,
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withTiming,
} from 'react-native-reanimated'

export type RunningGradientProps = {
  width: number
  colors: readonly [string, string, ...string[]]
  isReversed?: boolean
}

/** Runs through its parent from one side to the other, again and again. */
export function RunningGradient({ width, colors, isReversed }: RunningGradientProps) {
  const progress = useSharedValue(0)

  useEffect(() => {
    progress.set(withRepeat(withTiming(1, { duration: 1000, easing: Easing.linear }), -1))
    return () => cancelAnimation(progress)
  }, [progress])

  const running = useAnimatedStyle(() => {
    const way = (progress.get() * 2 - 1) * width
    return { transform: [{ translateX: isReversed ? -way : way }] }
  })

  return (
    <Animated.View style={[{ flex: 1 }, running]}>
      <LinearGradient colors={colors} start={{ x: 0, y: 0 }} end={{ x: 1, y: 0 }} style={{ flex: 1 }} />
    </Animated.View>
  )
}
