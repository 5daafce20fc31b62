import { Platform } from 'react-native'

export type SignInWindowOptions = { ephemeralSession?: boolean }

/** Opens the system browser for a sign-in. */
export const openSignInWindow = () => ({
  /** Shows the address; gives the one at which the browser came back, or null when the user closed it. */
  async visit(address: string, returnAddress: string, options: SignInWindowOptions): Promise<string | null> {
    const { openAuthSessionAsync } = await import('expo-web-browser')
    const result = await openAuthSessionAsync(address, returnAddress, {
      preferEphemeralSession: options.ephemeralSession,
      preferUniversalLinks: Platform.OS === 'ios' && returnAddress.startsWith('https:'),
    })
    return result.type === 'success' ? result.url : null
  },
  close() {},
})
