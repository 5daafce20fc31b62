import { useEffect, useState } from 'react'

/**
 * False for the first drawing, so that a heavy screen can answer with a loader at once. (`useDeferredValue` would let
 * all go first that the other tabs draw, which takes seconds while the app starts.)
 */
export function useIsNextTick() {
  const [isNextTick, setNextTick] = useState(false)
  useEffect(() => {
    const timer = setTimeout(() => setNextTick(true))
    return () => clearTimeout(timer)
  }, [])
  return isNextTick
}
