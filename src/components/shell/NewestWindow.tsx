import { useEffect, useState, useSyncExternalStore, type ReactNode } from 'react'
import { subscribeTo } from '@/platform/subscribeTo'

let newest: symbol | undefined
let drawn: symbol | undefined
const listeners = new Set<() => void>()
const subscribe = subscribeTo(listeners)
const tell = () => listeners.forEach((listener) => listener())

function open(window: symbol) {
  newest = window
  tell()
}

function draw(window: symbol) {
  drawn = window
  return () => {
    drawn = undefined
    tell()
  }
}

const mayDraw = (window: symbol) => (newest ?? window) === window && (drawn ?? window) === window

/**
 * Draws its children in the newest of the app's windows, once the last one has taken its own away. Android opens the next
 * window before it closes the last, as after a change of the phone's text size or language. Both share the script, and
 * what there is one of, such as the navigation, would go with the one that closes.
 */
export function NewestWindow({ children }: { children: ReactNode }) {
  const [window] = useState(() => Symbol('window'))
  const isDrawn = useSyncExternalStore(subscribe, () => mayDraw(window))
  useEffect(() => open(window), [window])
  return isDrawn && <Content window={window}>{children}</Content>
}

function Content({ window, children }: { window: symbol; children: ReactNode }) {
  useEffect(() => draw(window), [window])
  return children
}
