import { StatusBar } from 'react-native'

export const systemBars = {
  /** Only Android has a navigation bar. */
  setNavigationBarStyle: (_style: 'light' | 'dark'): void => {},
  statusBarHeight: (): number => StatusBar.currentHeight ?? 0,
}
