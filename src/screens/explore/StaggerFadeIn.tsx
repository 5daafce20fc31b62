import { useEffect, useState, type ReactNode } from 'react'
import { View, type StyleProp, type ViewStyle } from 'react-native'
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
export function StaggerFadeIn(props: StaggerFadeInProps) {
  const [isAtOnce] = useState(props.durationMs === 0)
  return isAtOnce ? <View style={props.style}>{props.children}</View> : <FadeIn {...props} />
}

function FadeIn({
  children,
  index,
  delayStepMs = 24,
  durationMs = 200,
  translateYOffset = 14,
  style,
}: StaggerFadeInProps) {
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
