import { Appearance } from 'react-native'
import { storage } from '@/core/storage'
import { darkColors, lightColors } from '@/theme/colors'

// The theme for code outside of components. Components take `useTheme`, which also follows a change.

export const isDarkMode = () =>
  (storage.getString('userThemeOverride') || Appearance.getColorScheme()) === 'dark'
export const getThemeColors = () => (isDarkMode() ? darkColors : lightColors)
export const getThemeName = () => (isDarkMode() ? 'dark' : 'light')
