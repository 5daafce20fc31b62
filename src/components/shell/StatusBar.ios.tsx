import { useNavigation } from '@react-navigation/native'
import { useLayoutEffect } from 'react'
import type { StatusBarProps } from 'react-native'

/**
 * The colour of the time and the battery while this screen is in front. An app built for iOS 27 can't set it in React
 * Native's way any more. So `app.json` sets `UIViewControllerBasedStatusBarAppearance`: the iPhone then asks the screen in
 * front, and React Native's own `StatusBar` would only fail.
 */
export function StatusBar({ barStyle }: StatusBarProps) {
  const navigation = useNavigation()
  useLayoutEffect(
    () => navigation.setOptions({ statusBarStyle: barStyle === 'light-content' ? 'light' : 'dark' }),
    [navigation, barStyle],
  )
  return null
}
