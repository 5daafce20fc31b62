import { DarkTheme, DefaultTheme } from '@react-navigation/native'
import { type ColorSet, darkColors, lightColors } from './colors'

const navigationColors = (colors: ColorSet, contrast: string) => ({
  primary: contrast,
  background: colors.backgroundDefault,
  card: colors.backgroundDefault,
  text: contrast,
  border: 'rgb(199, 199, 204)',
  notification: '#CC0000',
})

export const lightNavigationTheme = {
  ...DefaultTheme,
  dark: false,
  colors: navigationColors(lightColors, '#000'),
}

export const darkNavigationTheme = {
  ...DarkTheme,
  dark: true,
  colors: navigationColors(darkColors, '#fff'),
}

export const navigationTheme = lightNavigationTheme

export const appThemeMode = { dark: false }
