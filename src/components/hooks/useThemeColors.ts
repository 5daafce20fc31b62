import { useTheme } from '@/theme/ThemeProvider'

export const useThemeColors = () => useTheme().colors
