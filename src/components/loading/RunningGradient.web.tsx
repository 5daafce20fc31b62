import type { RunningGradientProps } from './RunningGradient'

/** Animated by the browser itself: a first screen full of skeletons leaves JavaScript no time for each frame. */
export function RunningGradient({ colors, isReversed }: RunningGradientProps) {
  const run = (element: HTMLElement | null) => {
    const animation = element?.animate(
      { transform: ['translateX(-100%)', 'translateX(100%)'] },
      { duration: 1000, iterations: Infinity, direction: isReversed ? 'reverse' : 'normal' },
    )
    return () => animation?.cancel()
  }
  return <div ref={run} style={{ flex: 1, backgroundImage: `linear-gradient(90deg, ${colors.join()})` }} />
}
