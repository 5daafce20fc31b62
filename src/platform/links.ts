import { Linking } from 'react-native'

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
    await Linking.openURL(address)
  },

  /** The page of the system's settings that belongs to this app. */
  openSystemSettings: (): Promise<void> => Linking.openSettings(),
}
