import { LinearGradient } from 'expo-linear-gradient'
import { useEffect, type ReactNode, type Ref } from 'react'
import { View, type StyleProp, type ViewStyle } from 'react-native'
import Animated, {
  cancelAnimation,
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withTiming,
} from 'react-native-reanimated'
import { useTheme } from '@/theme/ThemeProvider'
import { useScrollRefs } from './ScrollProvider'

type SimmerEffectProps = {
  width: number
  height: number
  isReversed?: boolean
  shimmerColors?: readonly [string, string, ...string[]]
  shimmerStyle?: StyleProp<ViewStyle>
  /** Gives way to the content. */
  visible?: boolean
  hasData?: boolean
  content?: ReactNode
  ref?: Ref<View>
}

/** Holds the place of content that is still loading. */
export function SimmerEffect({ visible = false, hasData, content, ...placeholder }: SimmerEffectProps) {
  if (visible) return hasData ? content : null
  return <Placeholder {...placeholder} />
}

function Placeholder({ width, height, isReversed, shimmerColors, shimmerStyle, ref }: SimmerEffectProps) {
  const { isDark } = useTheme()
  const { reduceMotionEnabled } = useScrollRefs()
  const progress = useSharedValue(0)
  const gradient =
    shimmerColors ?? (isDark ? ['#333333', '#4a4a4a', '#333333'] : ['#ebebeb', '#dedede', '#ebebeb'])

  useEffect(() => {
    if (reduceMotionEnabled) return
    progress.set(0)
    progress.set(withRepeat(withTiming(1, { duration: 1000, easing: Easing.linear }), -1))
    return () => cancelAnimation(progress)
  }, [progress, reduceMotionEnabled])

  const running = useAnimatedStyle(() => {
    const way = (progress.get() * 2 - 1) * width
    return { transform: [{ translateX: isReversed ? -way : way }] }
  })

  return (
    <View
      ref={ref}
      aria-hidden
      importantForAccessibility="no-hide-descendants"
      style={[{ width, height, overflow: 'hidden', backgroundColor: gradient[0] }, shimmerStyle]}
    >
      {!reduceMotionEnabled && (
        <Animated.View style={[{ flex: 1 }, running]}>
          <LinearGradient colors={gradient} start={{ x: 0, y: 0 }} end={{ x: 1, y: 0 }} style={{ flex: 1 }} />
        </Animated.View>
      )}
    </View>
  )
}
