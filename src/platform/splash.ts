import * as SplashScreen from 'expo-splash-screen'
import { Platform } from 'react-native'

export const splash = {
  /** Keeps the splash screen up until `hide`; to be called before the first screen is drawn. */
  async keep(): Promise<void> {
    await SplashScreen.preventAutoHideAsync()
  },
  async hide({ fade }: { fade: boolean }): Promise<void> {
    // On Android these options would undo `withSystemSplash`, and before Android 12 show the splash screen once more.
    if (Platform.OS === 'ios') SplashScreen.setOptions({ fade })
    await SplashScreen.hideAsync()
  },
}
