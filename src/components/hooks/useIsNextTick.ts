import { useEffect, useState } from 'react'

/**
 * False on the first render, so that a heavy screen can show a loader at once. (`useDeferredValue` would wait for
 * the other tabs' renders, which take seconds while the app starts.)
 */
export function useIsNextTick() {
  const [isNextTick, setNextTick] = useState(false)
  useEffect(() => {
    const timer = setTimeout(() => setNextTick(true))
    return () => clearTimeout(timer)
  }, [])
  return isNextTick
}
