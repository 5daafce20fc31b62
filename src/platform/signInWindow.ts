import { Platform } from 'react-native'
import { browserPackage, inOwnTask } from './browserPackage'

export type SignInWindowOptions = { ephemeralSession?: boolean }

/** Opens the system browser for a sign-in. */
export const openSignInWindow = () => ({
  isBlocked: () => false,

  /**
   * Shows the address. Resolves with the one at which the browser came back, or with null when the user closed it.
   * Undefined means that no page came up: right after an installation, an iPhone may not know yet that the return
   * address is the app's.
   */
  async visit(address: string, returnAddress: string, options: SignInWindowOptions) {
    const { openAuthSessionAsync } = await import('expo-web-browser')
    const result = await openAuthSessionAsync(address, returnAddress, {
      ...inOwnTask,
      // The sign-in page may lie on the web site's host.
      browserPackage: address.startsWith('https:') ? await browserPackage() : undefined,
      preferEphemeralSession: options.ephemeralSession,
      preferUniversalLinks: Platform.OS === 'ios' && returnAddress.startsWith('https:'),
    })
    if ('error' in result && String(result.error).includes('webcredentials')) return undefined
    return result.type === 'success' ? result.url : null
  },
  close() {},
})
