import { useRef, useState } from 'react'
import { DOUBLE_TAP, pressedAt } from '@/platform/doubleTap'

/**
 * For presses: runs a task that must not run twice at once. Presses are ignored while it runs and right after its end,
 * since they were meant for the same task. Do not use it for calls from a timer: one that comes then would be lost.
 */
export function useOneAtATime<Args extends unknown[]>(task: (...args: Args) => Promise<unknown>) {
  // A second tap may come before the re-render that follows the first one.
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
