import { createContext, use, useEffect, useSyncExternalStore, type ReactNode } from 'react'
import { restoreSession } from './restoreSession'
import { isSignedIn, sessionUser, type SessionUser } from './sessionUser'
import { login, logout, signup } from './signInAndOut'

export type Session = {
  user: SessionUser
  isAuthenticated: boolean
  /** Both open the identity service's page, and reject when the user does not get through it. */
  login: () => Promise<void>
  signup: () => Promise<void>
  logout: () => Promise<void>
  /** Goes on without a user when the start takes too long to find out who is signed in. */
  clearPendingState: () => void
}

export const AuthContext = createContext<Session | null>(null)

export function AuthProvider({ children }: { children: ReactNode }) {
  const user = useSyncExternalStore(sessionUser.subscribe, sessionUser.get, sessionUser.get)

  useEffect(() => {
    void restoreSession()
  }, [])

  const session = { user, isAuthenticated: isSignedIn(user), login, signup, logout, clearPendingState }
  return <AuthContext value={session}>{children}</AuthContext>
}

export function useGlobalAuth(): Session {
  const session = use(AuthContext)
  if (!session) throw new Error('useAppAuth must be used within an AuthProvider')
  return session
}

function clearPendingState() {
  if (sessionUser.get() === 'Pending') sessionUser.set(null)
}
