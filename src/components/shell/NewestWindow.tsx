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
 * Renders its children only in the newest of the app's windows, once the previous one has unmounted its own. Android opens
 * the next window before it closes the last, for example after a change of the phone's text size or language. Both share
 * one JavaScript runtime, so things that exist only once, such as the navigation, would end with the window that closes.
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
