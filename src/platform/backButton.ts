import { BackHandler } from 'react-native'

export const backButton = {
  /** Only the browser has something to prepare. */
  prepare(): void {},

  /** Sends the back button to the listener instead of the navigator. The latest listener wins. */
  take(listener: () => void): () => void {
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
      listener()
      return true
    })
    return () => subscription.remove()
  },
}
