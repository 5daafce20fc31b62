import { ROUTES } from '@/constants/routes'
import { CollectionIcon, ProfileIcon, SearchTabIcon, WantlistIcon } from '@/icons'
import { CollectionNavigator, DiscoverNavigator, ProfileNavigator, WantlistNavigator } from './tabStacks'

/** The tabs from left to right. Their position is also the slot of the view that a press scrolls to its top. */
export const tabs = [
  {
    name: ROUTES.EXPLORE_TAB,
    component: DiscoverNavigator,
    Icon: SearchTabIcon,
    testID: 'nav-tab-explore',
    needsAccount: false,
  },
  {
    name: ROUTES.COLLECTION_TAB,
    component: CollectionNavigator,
    Icon: CollectionIcon,
    testID: 'nav-tab-collection',
    needsAccount: true,
  },
  {
    name: ROUTES.WANTLIST_TAB,
    component: WantlistNavigator,
    Icon: WantlistIcon,
    testID: 'nav-tab-wantlist',
    needsAccount: true,
  },
  {
    name: ROUTES.PROFILE_TAB,
    component: ProfileNavigator,
    Icon: ProfileIcon,
    testID: 'nav-tab-profile',
    needsAccount: true,
  },
] as const
