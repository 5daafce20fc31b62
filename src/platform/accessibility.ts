import { AccessibilityInfo, type HostInstance } from 'react-native'

const orFalse = (answer: Promise<boolean>) => answer.catch(() => false)

export const accessibility = {
  reduceMotion: (): Promise<boolean> => orFalse(AccessibilityInfo.isReduceMotionEnabled()),
  onReduceMotionChanged(listener: (isReduced: boolean) => void): () => void {
    const subscription = AccessibilityInfo.addEventListener('reduceMotionChanged', listener)
    return () => subscription.remove()
  },
  reduceTransparency: (): Promise<boolean> => orFalse(AccessibilityInfo.isReduceTransparencyEnabled()),
  onReduceTransparencyChanged(listener: (isReduced: boolean) => void): () => void {
    const subscription = AccessibilityInfo.addEventListener('reduceTransparencyChanged', listener)
    return () => subscription.remove()
  },
  /** Moves the screen reader to the element. */
  focus: (element: HostInstance): void => AccessibilityInfo.sendAccessibilityEvent(element, 'focus'),
  /** Makes the screen reader say the text. Queued, since iOS would otherwise cut off what it is saying. */
  announce: (text: string): void =>
    AccessibilityInfo.announceForAccessibilityWithOptions(text, { queue: true }),
}
