import type { ComponentType } from 'react'
import type { ScreenTable } from '@/components/routing/screenTable'
import { ROUTES, type RouteName } from '@/constants/routes'
import { DiscoverLanding } from '@/screens/explore/home/DiscoverLanding'
import { DatabaseScreensIndex } from './DatabaseScreensIndex'
import { lazyScreen } from './lazyScreen'
import { PageToCome } from './PageToCome'
import { ScreensIndex } from './ScreensIndex'
import { withKeyboardFocus } from './withKeyboardFocus'

const loaders: ScreenTable = { ...ScreensIndex, ...DatabaseScreensIndex }

/** Only the home, which is the first picture, is imported at once. */
const screens: Record<string, ComponentType | undefined> = {
  ...Object.fromEntries(
    Object.entries(loaders).map(([name, load]) => [name, withKeyboardFocus(lazyScreen(load))]),
  ),
  [ROUTES.HOME]: withKeyboardFocus(DiscoverLanding),
}

const pageToCome = withKeyboardFocus(PageToCome)

export const screenOf = (name: RouteName): ComponentType => screens[name] ?? pageToCome
