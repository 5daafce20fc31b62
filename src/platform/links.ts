import { Linking, Platform } from 'react-native'
import { browserPackage, inOwnTask } from './browserPackage'
import { settings } from './settings'

/** Android may hand an https page of the web site back to the app. */
const isClaimed = (address: string) =>
  /^https:/i.test(address) &&
  new URL(address).host.toLowerCase() === new URL(settings.webHost).host.toLowerCase()

export const links = {
  /** The link that started the app. */
  initialLink: (): Promise<string | null> => Linking.getInitialURL(),

  /** Links that arrive while the app runs. */
  onLink(listener: (address: string) => void): () => void {
    const subscription = Linking.addEventListener('url', ({ url }) => listener(url))
    return () => subscription.remove()
  },

  canOpen: (address: string): Promise<boolean> => Linking.canOpenURL(address),

  open: async (address: string): Promise<void> => {
    const browser = isClaimed(address) ? await browserPackage() : undefined
    if (!browser) return void (await Linking.openURL(address))
    const { openBrowserAsync } = await import('expo-web-browser')
    await openBrowserAsync(address, { ...inOwnTask, browserPackage: browser })
  },

  /** For a page whose address is still to come. */
  prepareWindow: () => ({
    isBlocked: () => false,
    open: (address: string): Promise<void> => links.open(address),
    close() {},
  }),

  /** Opens in the browser a page that the phone has handed to the app, but that the app lacks. */
  async passOn(address: string): Promise<void> {
    // Unless a browser can be named, Android would hand the page to the app again.
    if (Platform.OS === 'ios' || (await browserPackage())) await links.open(address)
  },

  hasSystemSettings: true,

  /** The page of the system's settings that belongs to this app. */
  openSystemSettings: (): Promise<void> => Linking.openSettings(),
}
