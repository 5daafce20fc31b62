import type { ComponentType } from 'react'
import type { ScreenName } from '@/components/routing/navigate'
import type { ScreenTable } from '@/components/routing/screenTable'
import { ROUTES } from '@/constants/routes'
import { DiscoverLanding } from '@/screens/explore/home/DiscoverLanding'
import { DatabaseScreensIndex } from './DatabaseScreensIndex'
import { lazyScreen } from './lazyScreen'
import { ScreensIndex } from './ScreensIndex'
import { withKeyboardFocus } from './withKeyboardFocus'

/** A name that can be opened and has no screen does not compile here. */
const loaders: Required<Pick<ScreenTable, Exclude<ScreenName, typeof ROUTES.HOME>>> = {
  ...ScreensIndex,
  ...DatabaseScreensIndex,
}

/** Only the home, which is the first picture, is imported at once. */
const Home = withKeyboardFocus(DiscoverLanding)

const screens: { [Name in ScreenName]?: ComponentType } = {}

export const screenOf = (name: ScreenName): ComponentType =>
  name === ROUTES.HOME ? Home : (screens[name] ??= withKeyboardFocus(lazyScreen(loaders[name])))
