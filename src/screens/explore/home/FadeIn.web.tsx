import { useEffectEvent, useLayoutEffect, useRef } from 'react'
import { View } from 'react-native'
import type { FadeInProps } from './StaggerFadeIn'

/** Uses the browser's own animations, so that the first records don't wait for the animation library. */
export function FadeIn({ children, index, delayStepMs, durationMs, translateYOffset, style }: FadeInProps) {
  const block = useRef<HTMLDivElement>(null)
  const enter = useEffectEvent(() => {
    if (matchMedia('(prefers-reduced-motion: reduce)').matches) return
    return block.current?.animate(
      { opacity: [0, 1], transform: [`translateY(${translateYOffset}px)`, 'none'] },
      { duration: durationMs, delay: index * delayStepMs, easing: 'ease-in-out', fill: 'backwards' },
    )
  })
  useLayoutEffect(() => {
    const animation = enter()
    return () => animation?.cancel()
  }, [])

  return (
    <View style={style}>
      <div ref={block}>{children}</div>
    </View>
  )
}
