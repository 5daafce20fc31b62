import type { ReactNode, Ref } from 'react'
import { View, type StyleProp, type ViewStyle } from 'react-native'
import { useTheme } from '@/theme/ThemeProvider'
import { RunningGradient } from './RunningGradient'
import { useScrollRefs } from '@/components/shell/ScrollProvider'

type SimmerEffectProps = {
  width: number
  height: number
  isReversed?: boolean
  shimmerColors?: readonly [string, string, ...string[]]
  shimmerStyle?: StyleProp<ViewStyle>
  /** Shows the content in place of the skeleton. */
  visible?: boolean
  hasData?: boolean
  content?: ReactNode
  ref?: Ref<View>
}

/** A shimmering shape in place of content that is still loading. */
export function SimmerEffect({ visible = false, hasData, content, ...placeholder }: SimmerEffectProps) {
  if (visible) return hasData ? content : null
  return <Placeholder {...placeholder} />
}

function Placeholder({ width, height, isReversed, shimmerColors, shimmerStyle, ref }: SimmerEffectProps) {
  const { isDark } = useTheme()
  const { reduceMotionEnabled } = useScrollRefs()
  const gradient =
    shimmerColors ?? (isDark ? ['#333333', '#4a4a4a', '#333333'] : ['#ebebeb', '#dedede', '#ebebeb'])

  return (
    <View
      ref={ref}
      aria-hidden
      importantForAccessibility="no-hide-descendants"
      style={[{ width, height, overflow: 'hidden', backgroundColor: gradient[0] }, shimmerStyle]}
    >
      {!reduceMotionEnabled && <RunningGradient width={width} colors={gradient} isReversed={isReversed} />}
    </View>
  )
}
