import { useState, type ReactNode } from 'react'
import { View, type StyleProp, type ViewStyle } from 'react-native'
import { FadeIn } from './FadeIn'

export type StaggerFadeInProps = {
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
