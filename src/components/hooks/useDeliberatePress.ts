import { NavigationContext } from '@react-navigation/native'
import { use, useEffect, useRef } from 'react'
import { lastLayerChange } from '@/components/routing/layers'
import { DOUBLE_TAP, pressedAt } from '@/platform/doubleTap'

/**
 * For a press that can't be undone, by finger, mouse or key. It is ignored until its button has been visible, with the
 * same meaning, for the time of a double click. Each press starts that time again.
 *
 * @param meaning what the press does and what moves its button, compared by content
 * @param early what to do on a press that comes too early, and for how long a press is too early
 */
export function useDeliberatePress<Args extends unknown[]>(
  press: ((...args: Args) => unknown) | undefined,
  meaning?: unknown,
  early: { time?: number; press?: () => void } = {},
) {
  const screen = use(NavigationContext)
  const since = useRef(Infinity)
  const content = JSON.stringify(meaning)
  useEffect(() => {
    const begin = () => void (since.current = performance.now())
    const beginDrawing = () => {
      begin()
      // A slow phone still has to draw the rest of the screen.
      setTimeout(begin)
    }
    beginDrawing()
    return screen?.addListener('focus', beginDrawing)
  }, [screen, content])

  return (...args: Args) => {
    const now = pressedAt()
    const inSight = now - Math.max(since.current, lastLayerChange())
    since.current = Math.max(since.current, now)
    if (inSight < (early.time ?? DOUBLE_TAP)) early.press?.()
    else press?.(...args)
  }
}
