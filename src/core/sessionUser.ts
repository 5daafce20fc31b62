import type { Credentials } from '@/platform/identity'

/** "Pending" until the start has found out who is signed in; null when nobody is. */
export type SessionUser = Credentials | 'Pending' | null

let user: SessionUser = 'Pending'
const listeners = new Set<() => void>()

export const sessionUser = {
  get: () => user,

  set(next: SessionUser) {
    // Every request brings the credentials anew. As long as they are the same, nobody needs to hear of it.
    const isSame =
      isSignedIn(user) &&
      isSignedIn(next) &&
      user.accessToken === next.accessToken &&
      user.expiresAt === next.expiresAt
    if (isSame) return
    user = next
    listeners.forEach((listener) => listener())
  },

  subscribe(listener: () => void) {
    listeners.add(listener)
    return () => {
      listeners.delete(listener)
    }
  },
}

export const isSignedIn = (candidate: SessionUser): candidate is Credentials =>
  candidate !== null && candidate !== 'Pending'
