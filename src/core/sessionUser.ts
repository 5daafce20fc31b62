import type { Credentials } from '@/platform/identity'
import { subscribeTo } from '@/platform/subscribeTo'

/** "Pending" until the start has found out who is signed in; null when nobody is. */
export type SessionUser = Credentials | 'Pending' | null

let user: SessionUser = 'Pending'
const listeners = new Set<() => void>()

export const sessionUser = {
  get: () => user,

  set(next: SessionUser) {
    // Every request reads the credentials and sets them here. Listeners are called only when they have changed.
    const isSame =
      isSignedIn(user) &&
      isSignedIn(next) &&
      user.accessToken === next.accessToken &&
      user.expiresAt === next.expiresAt
    if (isSame) return
    user = next
    listeners.forEach((listener) => listener())
  },

  subscribe: subscribeTo(listeners),
}

export const isSignedIn = (candidate: SessionUser): candidate is Credentials =>
  candidate !== null && candidate !== 'Pending'
