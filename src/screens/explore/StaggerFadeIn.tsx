import { useEffect, type ReactNode } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import Animated, { useAnimatedStyle, useSharedValue, withDelay, withTiming } from 'react-native-reanimated'

type StaggerFadeInProps = {
  children: ReactNode
  /** The place in the list, from 0. */
  index: number
  delayStepMs?: number
  /** With 0 the block stands in its place from the first frame on. */
  durationMs?: number
  translateYOffset?: number
  style?: StyleProp<ViewStyle>
}

/** Lets the blocks of a list fade in and rise one after another. */
export function StaggerFadeIn({
  children,
  index,
  delayStepMs = 24,
  durationMs = 200,
  translateYOffset = 14,
  style,
}: StaggerFadeInProps) {
  const isAtOnce = durationMs === 0
  const opacity = useSharedValue(isAtOnce ? 1 : 0)
  const offset = useSharedValue(isAtOnce ? 0 : translateYOffset)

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
