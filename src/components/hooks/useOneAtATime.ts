import { useRef, useState } from 'react'
import { dropSecondTap } from '@/platform/secondTap'

/**
 * Runs a task that must not run twice at once: while it runs, further calls do nothing. Nor does a tap on the same spot
 * right after its end, since it was meant for the same task.
 */
export function useOneAtATime<Args extends unknown[]>(task: (...args: Args) => Promise<unknown>) {
  // A second tap may come before the first one has redrawn the screen.
  const isUnderWay = useRef(false)
  const [isRunning, setRunning] = useState(false)

  const run = (...args: Args) => {
    if (isUnderWay.current) return
    isUnderWay.current = true
    setRunning(true)
    void task(...args).finally(() => {
      isUnderWay.current = false
      setRunning(false)
      dropSecondTap()
    })
  }
  return [run, isRunning] as const
}
