import { useTheme } from '@/theme/ThemeProvider'

/** The colour table of the current scheme. */
export const useThemeColors = () => useTheme().colors
