import { useRef } from 'react'

/**
 * Guards against double taps: the first call acts at once, further ones are dropped until `wait` milliseconds have
 * passed. It delays nothing, and a new `callback` shares the guard of the old one.
 */
export function useDebouncedCallback<Args extends unknown[]>(
  callback: (...args: Args) => unknown,
  wait = 300,
): (...args: Args) => void {
  const closed = useRef(false)

  return (...args) => {
    if (closed.current) return
    closed.current = true
    setTimeout(() => {
      closed.current = false
    }, wait)
    callback(...args)
  }
}
