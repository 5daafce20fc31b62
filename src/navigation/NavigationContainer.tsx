import { NavigationContainer as PlatformContainer } from '@react-navigation/native'
import { useEffect, useState, type ReactNode } from 'react'
import { navigationRef } from '@/components/routing/navigate'
import { backButton } from '@/platform/backButton'
import { noteArrival } from '@/platform/doubleTap'
import { darkNavigationTheme, lightNavigationTheme } from '@/theme/navigationTheme'
import { useTheme } from '@/theme/ThemeProvider'
import { createScreenTracker } from './screenTelemetry'

const focusedScreen = () => navigationRef.getCurrentRoute()?.name

export function NavigationContainer({ children }: { children: ReactNode }) {
  const { isDark } = useTheme()
  const [screenFocused] = useState(createScreenTracker)
  useEffect(() => backButton.drive(navigationRef), [])

  return (
    <PlatformContainer
      ref={navigationRef}
      theme={isDark ? darkNavigationTheme : lightNavigationTheme}
      documentTitle={{ formatter: () => 'Vellomi' }}
      onReady={() => void screenFocused(focusedScreen(), isDark)}
      onStateChange={(state) => {
        noteArrival()
        void screenFocused(focusedScreen(), isDark, state)
      }}
    >
      {children}
    </PlatformContainer>
  )
}
