import { NavigationBar } from 'expo-navigation-bar'

export const systemBars = {
  /** The app draws behind the bar, so its colour is the screen's; this picks the buttons that show on it. */
  setNavigationBarStyle(style: 'light' | 'dark'): void {
    // The package ignores an unchanged style, but each window starts with the phone's own. So set the other one first.
    NavigationBar.setStyle(style === 'light' ? 'dark' : 'light')
    NavigationBar.setStyle(style)
  },
}
