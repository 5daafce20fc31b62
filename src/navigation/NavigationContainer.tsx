import { NavigationContainer as PlatformContainer } from '@react-navigation/native'
import { useEffect, useState, type ReactNode } from 'react'
import { navigationRef } from '@/components/navigate'
import { links } from '@/platform/links'
import { darkNavigationTheme, lightNavigationTheme } from '@/theme/navigationTheme'
import { useTheme } from '@/theme/ThemeProvider'
import { followReturnLink } from './followReturnLink'
import { linking } from './linking'
import { createScreenTracker } from './screenTelemetry'

const focusedScreen = () => navigationRef.getCurrentRoute()?.name

export function NavigationContainer({ children }: { children: ReactNode }) {
  const { isDark } = useTheme()
  const [screenFocused] = useState(createScreenTracker)
  useEffect(() => links.onLink(followReturnLink), [])

  const ready = async () => {
    void screenFocused(focusedScreen(), isDark)
    const link = await links.initialLink().catch(() => null)
    if (link) followReturnLink(link)
  }

  return (
    <PlatformContainer
      ref={navigationRef}
      theme={isDark ? darkNavigationTheme : lightNavigationTheme}
      linking={linking}
      documentTitle={{ formatter: () => 'Vellomi' }}
      onReady={ready}
      onStateChange={(state) => screenFocused(focusedScreen(), isDark, state)}
    >
      {children}
    </PlatformContainer>
  )
}
