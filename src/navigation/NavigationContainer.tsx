import { NavigationContainer as PlatformContainer } from '@react-navigation/native'
import { useEffect, useState, type ReactNode } from 'react'
import { navigationRef } from '@/components/routing/navigate'
import { backButton } from '@/platform/backButton'
import { links } from '@/platform/links'
import { dropSecondTap } from '@/platform/secondTap'
import { darkNavigationTheme, lightNavigationTheme } from '@/theme/navigationTheme'
import { useTheme } from '@/theme/ThemeProvider'
import { followReturnLink } from './links/followReturnLink'
import { createFrontWatch } from './frontWatch'
import { createScreenTracker } from './screenTelemetry'

const focusedScreen = () => navigationRef.getCurrentRoute()?.name

/** The link that opened the app counts once, also when the navigation is drawn anew after a failure. */
let isOpeningLinkFollowed = false

async function followOpeningLink() {
  if (isOpeningLinkFollowed) return
  isOpeningLinkFollowed = true
  const link = await links.initialLink().catch(() => null)
  if (link) followReturnLink(link)
}

export function NavigationContainer({ children }: { children: ReactNode }) {
  const { isDark } = useTheme()
  const [screenFocused] = useState(createScreenTracker)
  const [watchFront] = useState(() => createFrontWatch(dropSecondTap))
  useEffect(() => links.onLink(followReturnLink), [])
  useEffect(() => backButton.drive(navigationRef), [])

  const ready = () => {
    watchFront(navigationRef.getRootState())
    void screenFocused(focusedScreen(), isDark)
    void followOpeningLink()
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
