import type { SignInWindowOptions } from './signInWindow'

const FEATURES = 'popup,width=480,height=760'

/**
 * Opens a window for a sign-in. It opens at once, still empty, because browsers allow that only while they
 * handle the user's tap.
 */
export const openSignInWindow = () => {
  const popup = window.open('about:blank', 'vellomi-sign-in', FEATURES)

  return {
    /** Some blockers let the window open and close it at once. */
    isBlocked: () => !popup || popup.closed,

    /** Shows the address. Resolves with the one at which the window came back, or with null when the user closed it. */
    visit(address: string, returnAddress: string, _options: SignInWindowOptions): Promise<string | null> {
      if (!popup) return Promise.reject(new Error('The browser did not allow the sign-in window to open.'))
      popup.location.href = address

      return new Promise((resolve) => {
        const finish = (result: string | null) => {
          window.removeEventListener('message', receive)
          clearInterval(watch)
          resolve(result)
        }
        const receive = (event: MessageEvent<unknown>) => {
          if (event.source !== popup || event.origin !== new URL(returnAddress).origin) return
          if (typeof event.data === 'string' && event.data.startsWith(returnAddress)) finish(event.data)
        }
        window.addEventListener('message', receive)
        let wasClosed = false
        const watch = setInterval(() => {
          // The page posts its address right before it closes itself, and a busy browser delivers that message late.
          if (wasClosed) finish(null)
          wasClosed = popup.closed
        }, 500)
      })
    },
    close() {
      popup?.close()
    },
  }
}
