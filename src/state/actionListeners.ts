import { isAction, type Middleware } from '@reduxjs/toolkit'

const listeners = new Map<string, (() => void)[]>()

/** Calls the listener whenever an action of this type is about to reach the store. */
export function beforeAction(type: string, listener: () => void) {
  listeners.set(type, [...(listeners.get(type) ?? []), listener])
}

export const actionListeners: Middleware = () => (next) => (action) => {
  if (isAction(action)) listeners.get(action.type)?.forEach((listener) => listener())
  return next(action)
}
