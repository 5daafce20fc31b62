import type { ViewStyle } from 'react-native'
import { useTheme } from '@/theme/ThemeProvider'

/** The frame of a release's or a listing's card: outlined in the light theme, raised in the dark one. */
export function useCardFrame(): ViewStyle {
  const { colors, isDark } = useTheme()
  return {
    borderRadius: 4,
    borderWidth: isDark ? 0 : 1,
    borderColor: colors.borderLight,
    backgroundColor: isDark ? colors.backgroundBackground1 : colors.backgroundDefault,
  }
}
