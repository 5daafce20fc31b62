import { useRef, useState } from 'react'
import { DOUBLE_TAP, pressedAt } from '@/platform/doubleTap'

/**
 * Runs a task that must not run twice at once, for presses: while it runs, further ones do nothing. Nor do those right
 * after its end, which were meant for the same task. A call that a timer makes may come then, and would be lost.
 */
export function useOneAtATime<Args extends unknown[]>(task: (...args: Args) => Promise<unknown>) {
  // A second tap may come before the first one has redrawn the screen.
  const isUnderWay = useRef(false)
  const endedAt = useRef(-Infinity)
  const [isRunning, setRunning] = useState(false)

  const run = (...args: Args) => {
    if (isUnderWay.current || pressedAt() - endedAt.current < DOUBLE_TAP) return
    isUnderWay.current = true
    setRunning(true)
    void task(...args).finally(() => {
      isUnderWay.current = false
      endedAt.current = performance.now()
      setRunning(false)
    })
  }
  return [run, isRunning] as const
}
