import type { ComponentType } from 'react'
import type { ScreenName } from '@/components/routing/navigate'
import type { ScreenTable } from '@/components/routing/screenTable'
import { ErrorView } from '@/components/loading/ErrorView'
import { SectionBoundary } from '@/components/loading/SectionBoundary'
import { ROUTES } from '@/constants/routes'
import { DiscoverLanding } from '@/screens/explore/home/DiscoverLanding'
import { DatabaseScreensIndex } from './DatabaseScreensIndex'
import { lazyScreen } from './lazyScreen'
import { ScreensIndex } from './ScreensIndex'
import { withKeyboardFocus } from './withKeyboardFocus'

/** The type checker reports a route that can be opened but has no screen here. */
const loaders: Required<Pick<ScreenTable, Exclude<ScreenName, typeof ROUTES.HOME>>> = {
  ...ScreensIndex,
  ...DatabaseScreensIndex,
}

/** A page that can't be drawn shows an error in its place, while the tabs and the way back keep working. */
const guarded = (name: ScreenName, Screen: ComponentType): ComponentType =>
  function GuardedScreen() {
    return (
      <SectionBoundary
        name={`${name}|draw`}
        fallback={(retry) => <ErrorView onRetry={retry} hasBackButton />}
      >
        <Screen />
      </SectionBoundary>
    )
  }

const screens: { [Name in ScreenName]?: ComponentType } = {}

export function screenOf(name: ScreenName): ComponentType {
  // Only the home, which is drawn first, is imported at once.
  const load = () => (name === ROUTES.HOME ? DiscoverLanding : lazyScreen(loaders[name]))
  return (screens[name] ??= withKeyboardFocus(guarded(name, load())))
}
