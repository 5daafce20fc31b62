import { BackHandler } from 'react-native'

export type Navigator = {
  canGoBack(): boolean
  goBack(): void
  addListener(event: 'state', listener: () => void): () => void
}

export const backButton = {
  /** Makes the browser's Back drive the navigator. A phone's does so already. */
  drive: (_navigator: Navigator) => () => {},

  /** Sends the back button to the listener instead of the navigator. The latest listener wins. */
  take(listener: () => void): () => void {
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
      listener()
      return true
    })
    return () => subscription.remove()
  },
}
