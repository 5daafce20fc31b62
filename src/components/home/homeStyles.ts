import { createUseStyles } from '@/components/primitives/createUseStyles'
import { darkColors, lightColors } from '@/theme/colors'
import { useTheme } from '@/theme/ThemeProvider'

/** What the sections of the home and of the account profile have in common. */
export function getStyles({ theme }: { theme: 'dark' | 'light' }) {
  const isDark = theme === 'dark'
  const colors = isDark ? darkColors : lightColors
  return {
    card: {
      marginHorizontal: 16,
      borderRadius: 10,
      borderWidth: isDark ? 0 : 1,
      borderColor: colors.borderLight,
      backgroundColor: isDark ? colors.backgroundBackground1 : colors.backgroundDefault,
      overflow: 'hidden',
    },
    /** The row of a section's heading, which also keeps the section apart from the one before. */
    heading: {
      flexDirection: 'row',
      alignItems: 'center',
      alignSelf: 'flex-start',
      gap: 8,
      minHeight: 44,
      marginTop: 16,
      paddingHorizontal: 16,
      paddingVertical: 8,
    },
    /** The line above each further row of a card. */
    divider: { borderTopWidth: 1, borderTopColor: isDark ? colors.white : colors.borderLight },
  } as const
}

const useStyles = createUseStyles(getStyles)

export const useHomeStyles = () => useStyles({ theme: useTheme().isDark ? 'dark' : 'light' })
