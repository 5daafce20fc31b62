import { NavigationBar } from 'expo-navigation-bar'

export const systemBars = {
  /** The app draws behind the bar, so its colour is the screen's; this picks the buttons that show on it. */
  setNavigationBarStyle: (style: 'light' | 'dark'): void => NavigationBar.setStyle(style),
}
