import { useState, type ReactNode } from 'react'
import { View, type StyleProp, type ViewStyle } from 'react-native'
import { FadeIn } from './FadeIn'

export type StaggerFadeInProps = {
  children: ReactNode
  index: number
  delayStepMs?: number
  /** With 0 the block stands in its place from the first frame on. */
  durationMs?: number
  translateYOffset?: number
  style?: StyleProp<ViewStyle>
}

export type FadeInProps = StaggerFadeInProps &
  Required<Pick<StaggerFadeInProps, 'delayStepMs' | 'durationMs' | 'translateYOffset'>>

/** Lets the blocks of a list fade in and rise one after another. */
export function StaggerFadeIn({
  delayStepMs = 24,
  durationMs = 200,
  translateYOffset = 14,
  ...block
}: StaggerFadeInProps) {
  const [isAtOnce] = useState(durationMs === 0)
  if (isAtOnce) return <View style={block.style}>{block.children}</View>
  return <FadeIn {...block} {...{ delayStepMs, durationMs, translateYOffset }} />
}
