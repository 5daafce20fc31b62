import { useEffect, useEffectEvent, useRef } from 'react'
import { appState } from '@/platform/appState'

/** Calls back each time the app leaves the foreground. */
export function useAppPaused(callback: () => void) {
  const last = useRef(appState.current())
  const change = useEffectEvent((state: typeof last.current) => {
    const wasActive = last.current === 'active'
    last.current = state
    if (wasActive && state !== 'active') callback()
  })
  useEffect(() => appState.onChange((state) => change(state)), [])
}
