import { useEffect } from 'react'
import Animated, { useAnimatedStyle, useSharedValue, withDelay, withTiming } from 'react-native-reanimated'
import type { FadeInProps } from './StaggerFadeIn'

export function FadeIn({ children, index, delayStepMs, durationMs, translateYOffset, style }: FadeInProps) {
  const opacity = useSharedValue(0)
  const offset = useSharedValue(translateYOffset)

  useEffect(() => {
    const arriveAt = (value: number) =>
      withDelay(index * delayStepMs, withTiming(value, { duration: durationMs }))
    opacity.set(arriveAt(1))
    offset.set(arriveAt(0))
  }, [opacity, offset, index, delayStepMs, durationMs])

  const entrance = useAnimatedStyle(() => ({
    opacity: opacity.get(),
    transform: [{ translateY: offset.get() }],
  }))
  return <Animated.View style={[entrance, style]}>{children}</Animated.View>
}
