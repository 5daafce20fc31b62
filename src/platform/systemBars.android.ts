import { NavigationBar } from 'expo-navigation-bar'
import { StatusBar } from 'react-native'

export const systemBars = {
  /** The app draws behind the bar, so its colour is the screen's; this picks the buttons that show on it. */
  setNavigationBarStyle: (style: 'light' | 'dark'): void => NavigationBar.setStyle(style),
  statusBarHeight: (): number => StatusBar.currentHeight ?? 0,
}
