import { NavigationBar } from 'expo-navigation-bar'

export const systemBars = {
  /** The app draws behind the bar, so its colour is the screen's; this picks the buttons that show on it. */
  setNavigationBarStyle(style: 'light' | 'dark'): void {
    // The package passes on only what changes, but each window of the app starts with the phone's own style.
    NavigationBar.setStyle(style === 'light' ? 'dark' : 'light')
    NavigationBar.setStyle(style)
  },
}
