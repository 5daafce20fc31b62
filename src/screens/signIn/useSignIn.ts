import { useState } from 'react'
import { showErrorMessage } from '@/components/notices/flashMessages'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { useGlobalAuth } from '@/core/session'
import { IdentityError } from '@/platform/identity'
import { useAppDispatch } from '@/state/hooks'
import { loadIdentity } from './loadIdentity'

/** What the two buttons of the sign-in screen and of the promotion sheet do. */
export function useSignIn() {
  const { isAuthenticated, login, signup } = useGlobalAuth()
  const dispatch = useAppDispatch()
  const [isBusy, setIsBusy] = useState(false)

  const run = (event: string, openSignInPage: () => Promise<void>) => {
    void logEvent(event)
    setIsBusy(true)
    // A session whose identity could not be loaded needs no second sign-in.
    const signedIn = isAuthenticated ? Promise.resolve() : openSignInPage()
    void signedIn
      .then(() => loadIdentity(dispatch))
      .then((isLoaded) => {
        if (!isLoaded) showErrorMessage('Your account could not be loaded. Please try again.')
      })
      .catch((error: unknown) => {
        const type = error instanceof IdentityError && error.type
        if (type === 'WINDOW_BLOCKED')
          showErrorMessage('The sign-in window did not open. Please allow pop-ups for this page.')
        else if (type !== 'USER_CANCELLED') showErrorMessage('Could not sign in. Please try again.')
      })
      .finally(() => setIsBusy(false))
  }

  return {
    isBusy,
    logIn: () => run(AnalyticsGeneralEventKey.LOGIN, login),
    signUp: () => run(AnalyticsGeneralEventKey.SIGNUP, signup),
  }
}
