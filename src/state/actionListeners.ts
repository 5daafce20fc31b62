import { isAction, type Middleware } from '@reduxjs/toolkit'
import { subscribeTo } from '@/platform/subscribeTo'

// Declared as a method, whose parameters are bivariant, since each type of action has a payload of its own.
type Listener = { hear(payload: unknown): void }['hear']

const listeners = new Map<string, Set<Listener>>()

/** Calls the listener before each action of this type reaches the store. Returns the function that unsubscribes. */
export function beforeAction(type: string, listener: Listener) {
  const held = listeners.get(type) ?? new Set()
  listeners.set(type, held)
  return subscribeTo(held)(listener)
}

export const actionListeners: Middleware = () => (next) => (action) => {
  if (isAction(action)) {
    const payload = 'payload' in action ? action.payload : undefined
    listeners.get(action.type)?.forEach((listener) => listener(payload))
  }
  return next(action)
}
