import type { ComponentType } from 'react'
import type { ScreenTable } from '@/components/routing/screenTable'
import { ROUTES, type RouteName } from '@/constants/routes'
import { DiscoverLanding } from '@/screens/explore/home/DiscoverLanding'
import { accountScreens } from '@/screens/account/screens'
import { artistAndLabelScreens } from '@/screens/artistAndLabel/screens'
import { collectionScreens } from '@/screens/collection/screens'
import { communityScreens } from '@/screens/community/screens'
import { exploreScreens } from '@/screens/explore/screens'
import { marketplaceScreens } from '@/screens/marketplace/screens'
import { ordersScreens } from '@/screens/orders/screens'
import { releaseScreens } from '@/screens/release/screens'
import { sellingScreens } from '@/screens/selling/screens'
import { signInScreens } from '@/screens/signIn/screens'
import { wantlistScreens } from '@/screens/wantlist/screens'
import { lazyScreen } from './lazyScreen'
import { PageToCome } from './PageToCome'
import { withKeyboardFocus } from './withKeyboardFocus'

const loaders: ScreenTable = {
  ...accountScreens,
  ...artistAndLabelScreens,
  ...collectionScreens,
  ...communityScreens,
  ...exploreScreens,
  ...marketplaceScreens,
  ...ordersScreens,
  ...releaseScreens,
  ...sellingScreens,
  ...signInScreens,
  ...wantlistScreens,
}

/** Only the home, which is the first picture, is imported at once. */
const screens: Record<string, ComponentType | undefined> = {
  ...Object.fromEntries(
    Object.entries(loaders).map(([name, load]) => [name, withKeyboardFocus(lazyScreen(load))]),
  ),
  [ROUTES.HOME]: withKeyboardFocus(DiscoverLanding),
}

const pageToCome = withKeyboardFocus(PageToCome)

export const screenOf = (name: RouteName): ComponentType => screens[name] ?? pageToCome
