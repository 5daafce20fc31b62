import * as SplashScreen from 'expo-splash-screen'

export const splash = {
  /** Keeps the splash screen up until `hide`; to be called before the first screen is drawn. */
  async keep(): Promise<void> {
    await SplashScreen.preventAutoHideAsync()
  },
  async hide({ fade }: { fade: boolean }): Promise<void> {
    SplashScreen.setOptions({ fade })
    await SplashScreen.hideAsync()
  },
}
