import { createContext, use, type ReactNode, useEffect, useRef, useState } from 'react'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { getFeatureVariations, getLaunchDarklyClient } from '@/core/featureFlags'
import { logEvent, setUserProperty } from '@/core/logEvent'
import { useStoredText } from '@/core/storage'
import type { ColorSet } from './colors'
import { setPageScheme } from './pageScheme'
import { darkTheme, lightTheme } from './themes'
import { useSystemScheme } from './useSystemScheme'

export type AppTheme = typeof lightTheme & {
  isDark: boolean
  /** Switches to the other mode and keeps it until the scheme of the system changes. */
  toggleDarkMode: () => Promise<void>
  flagEnabled: boolean
} & Pick<ColorSet, 'statusBarBackground' | 'statusBarContent'>

export const themeOf = (isDark: boolean) => {
  const theme = isDark ? darkTheme : lightTheme
  const { statusBarBackground, statusBarContent } = theme.colors
  return { ...theme, isDark, statusBarBackground, statusBarContent }
}

export const ThemeContext = createContext<AppTheme>({
  ...themeOf(false),
  toggleDarkMode: async () => {},
  flagEnabled: false,
})

const modeName = (isDark: boolean) => (isDark ? 'dark' : 'light')

function reportToggle(isDark: boolean) {
  const toggled = { mode: isDark ? 'on' : 'off' }
  void logEvent(AnalyticsGeneralEventKey.THEME_MODE_CHANGED, { mode: modeName(isDark) })
  void logEvent('dark_mode_toggled', toggled)
  void setUserProperty('theme_mode', modeName(isDark))
  try {
    getLaunchDarklyClient()?.track('dark_mode_toggled', toggled)
  } catch {
    // A lost report must not keep the user from switching.
  }
}

/** Whether the app is dark: the user's choice, until the system's scheme changes. */
function useDarkMode() {
  const systemScheme = useSystemScheme()
  const [lastSystemScheme, setLastSystemScheme] = useStoredText('lastSystemScheme')
  const [choice, setChoice] = useStoredText('userThemeOverride')
  // The scheme may have changed while the app was closed, and the very first render must already be right.
  const isChoiceOver = Boolean(systemScheme && lastSystemScheme && systemScheme !== lastSystemScheme)
  const isDark = ((!isChoiceOver && choice) || systemScheme) === 'dark'

  useEffect(() => {
    if (isChoiceOver) setChoice(undefined)
    if (systemScheme && systemScheme !== lastSystemScheme) setLastSystemScheme(systemScheme)
  })

  return [isDark, setChoice] as const
}

export function ThemeProvider({ children }: { children: ReactNode }) {
  const [isDark, setChoice] = useDarkMode()
  const shownDark = useRef(isDark)
  const [flagEnabled, setFlagEnabled] = useState(false)

  useEffect(() => {
    shownDark.current = isDark
    setPageScheme(modeName(isDark))
  }, [isDark])

  useEffect(() => {
    const mode = modeName(shownDark.current)
    void getFeatureVariations().then(({ darkMode }) => {
      if (darkMode) setFlagEnabled(true)
    })
    void setUserProperty('theme_mode', mode)
    void logEvent(AnalyticsGeneralEventKey.THEME_INITIAL_STATE, { mode })
  }, [])

  // Callers may keep this function, so it reads the mode when it is called.
  const toggleDarkMode = async () => {
    const toDark = !shownDark.current
    setChoice(modeName(toDark))
    reportToggle(toDark)
  }

  const value = { ...themeOf(isDark), toggleDarkMode, flagEnabled }
  return <ThemeContext value={value}>{children}</ThemeContext>
}

export const useTheme = () => use(ThemeContext)
