import { Linking } from 'react-native'
import { browserPackage } from './browserPackage'
import { settings } from './settings'

/** The app claims every https page of the web site. */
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
    if (browser)
      await (await import('expo-web-browser')).openBrowserAsync(address, { browserPackage: browser })
    else await Linking.openURL(address)
  },

  hasSystemSettings: true,

  /** The page of the system's settings that belongs to this app. */
  openSystemSettings: (): Promise<void> => Linking.openSettings(),
}
