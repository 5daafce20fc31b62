import { createUseStyles } from '@/components/primitives/createUseStyles'
import { darkColors, lightColors } from '@/theme/colors'
import { useTheme } from '@/theme/ThemeProvider'

/** What the Collection tab and its sheets look like. */
export function getStyles({ theme }: { theme: 'dark' | 'light' }) {
  const colors = theme === 'dark' ? darkColors : lightColors
  return {
    main: { flex: 1, backgroundColor: colors.backgroundDefault },
    /** Next to invisible: it is there for tests and for support. */
    syncButton: { padding: 1 },

    // Padding of the list's content: with small covers, and in the other two views.
    padding10: { padding: 10 },
    paddingBottom25: { paddingBottom: 25 },
  } as const
}

const useStyles = createUseStyles(getStyles)

export const useCollectionStyles = () => useStyles({ theme: useTheme().isDark ? 'dark' : 'light' })
