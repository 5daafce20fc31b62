import { useCallback, useEffect, useRef } from 'react'
import { appState } from '@/platform/appState'

/**
 * Acts `wait` milliseconds after the last of a burst of calls, with that call's arguments and the newest `callback`.
 * A call that still waits when the component unmounts is dropped. With `runsOnUnmount`, which a write needs, it is made at
 * once instead, and also when the app leaves the foreground, since it may be closed then. Both functions keep their
 * identity, so that effects can depend on them.
 */
export function useDelayedCall<Args extends unknown[]>(
  callback: (...args: Args) => unknown,
  wait: number,
  { runsOnUnmount = false } = {},
) {
  const newest = useRef(callback)
  useEffect(() => {
    newest.current = callback
  })
  const waiting = useRef<{ timer: ReturnType<typeof setTimeout>; args: Args }>(null)

  const cancel = useCallback(() => {
    clearTimeout(waiting.current?.timer)
    waiting.current = null
  }, [])

  const runNow = useCallback(() => {
    const args = waiting.current?.args
    cancel()
    if (args) newest.current(...args)
  }, [cancel])

  const call = useCallback(
    (...args: Args) => {
      cancel()
      waiting.current = { timer: setTimeout(runNow, wait), args }
    },
    [cancel, runNow, wait],
  )

  useEffect(() => {
    if (!runsOnUnmount) return cancel
    const stop = appState.onChange((state) => state === 'background' && runNow())
    return () => {
      stop()
      runNow()
    }
  }, [runsOnUnmount, runNow, cancel])

  return { call, cancel }
}
