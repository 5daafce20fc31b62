import { buttonVariants } from './buttonVariants'
import { colors, darkColors, lightColors } from './colors'
import { darkNavigationTheme, lightNavigationTheme } from './navigationTheme'
import { textVariants } from './textVariants'

export const spacing = { zero: 0, xs: 4, s: 8, sm: 12, m: 16, l: 24, xl: 32, xxl: 40 }

/** Window widths. */
export const breakpoints = { phone: 0, tablet: 768 }

export const baseTheme = { colors, spacing, breakpoints }

export const theme = { ...baseTheme, navigation: lightNavigationTheme, buttonVariants, textVariants }

export const lightTheme = { ...theme, colors: lightColors }

export const darkTheme = { ...theme, colors: darkColors, navigation: darkNavigationTheme }
