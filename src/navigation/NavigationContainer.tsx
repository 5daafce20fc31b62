import { NavigationContainer as PlatformContainer } from '@react-navigation/native'
import { useEffect, useState, type ReactNode } from 'react'
import { navigationRef } from '@/components/routing/navigate'
import { backButton } from '@/platform/backButton'
import { dropSecondTap } from '@/platform/secondTap'
import { darkNavigationTheme, lightNavigationTheme } from '@/theme/navigationTheme'
import { useTheme } from '@/theme/ThemeProvider'
import { createFrontWatch } from './frontWatch'
import { createScreenTracker } from './screenTelemetry'

const focusedScreen = () => navigationRef.getCurrentRoute()?.name

export function NavigationContainer({ children }: { children: ReactNode }) {
  const { isDark } = useTheme()
  const [screenFocused] = useState(createScreenTracker)
  const [watchFront] = useState(() => createFrontWatch(dropSecondTap))
  useEffect(() => backButton.drive(navigationRef), [])

  const ready = () => {
    watchFront(navigationRef.getRootState())
    void screenFocused(focusedScreen(), isDark)
  }

  return (
    <PlatformContainer
      ref={navigationRef}
      theme={isDark ? darkNavigationTheme : lightNavigationTheme}
      documentTitle={{ formatter: () => 'Vellomi' }}
      onReady={ready}
      onStateChange={(state) => {
        watchFront(state)
        void screenFocused(focusedScreen(), isDark, state)
      }}
    >
      {children}
    </PlatformContainer>
  )
}
