import type { NavigationState } from '@react-navigation/native'
import { ROUTES, type RouteName } from '@/constants/routes'
import { bugReporter } from '@/platform/bugReporter'
import { customerMessaging } from '@/platform/customerMessaging'
import { device } from '@/platform/device'
import { analyticsInstance, performanceInstance } from '@/platform/monitoring'

const MAX_HELD_SCREENS = 50

const traces: { readonly [Name in RouteName]?: string } = {
  [ROUTES.CART_LANDING]: 'Cart',
  [ROUTES.MASTER_RELEASE_VERSIONS]: 'Release Discography',
  [ROUTES.SEARCH_RELEASE_ALBUM]: 'Release',
  [ROUTES.SIGNIN_TO_VELLOMI]: 'SignInScreen',
  [ROUTES.SEARCH_PREDICTIVE]: 'Search',
  [ROUTES.HOME]: 'HomeScreen',
  [ROUTES.ACCOUNT_PROFILE]: 'MyVellomi',
}

/** Records that a screen was shown, for the screens whose speed is watched. */
export async function firebasePerformanceTracer(routeName: string) {
  const name = Object.entries(traces).find(([route]) => route === routeName)?.[1]
  if (!name || device.platform === 'ios') return
  performanceInstance.startScreenTrace(name).then(
    (trace) => trace.stop(),
    () => {},
  )
}

/** Reports each change of the focused screen. One tracker lives as long as its navigation container. */
export function createScreenTracker() {
  let lastRouteName = ''
  // Screens seen before the user consented to the messaging service, which takes them then.
  let held: string[] = []

  async function trackScreenView(name: string, isDark: boolean) {
    const theme = isDark ? 'dark' : 'light'
    await Promise.all([
      analyticsInstance.logScreenView({ screen_name: name, screen_class: name, theme_mode: theme }),
      firebasePerformanceTracer(name),
    ])
    bugReporter.log.info(`Screen View: ${JSON.stringify(name)}, Theme: ${theme}`)
    const screens = [...held, name]
    if (customerMessaging.isInitialised()) {
      held = []
      screens.forEach(customerMessaging.screen)
    } else {
      held = screens.slice(-MAX_HELD_SCREENS)
    }
  }

  return async function screenFocused(name = '', isDark: boolean, state?: NavigationState) {
    // One press may change the navigation several times, faster than a screen is reported.
    const isNew = name !== lastRouteName
    lastRouteName = name
    try {
      if (name && isNew) await trackScreenView(name, isDark)
      if (state) bugReporter.onNavigationState(state)
    } catch {
      // The next change of the navigation tries again.
      lastRouteName = ''
    }
  }
}
