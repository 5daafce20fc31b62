import { navigationRef } from '@/components/routing/navigate'
import { ROUTES } from '@/constants/routes'
import { exploreScreens } from '@/screens/explore/screens'
import { press, until } from '../steps'
import { walk } from '../walk'

const tabs = [
  [ROUTES.COLLECTION_TAB, ROUTES.COLLECTION_RELEASE],
  [ROUTES.WANTLIST_TAB, ROUTES.WANTLIST_RELEASE],
  [ROUTES.PROFILE_TAB, ROUTES.ACCOUNT_PROFILE],
  [ROUTES.EXPLORE_TAB, ROUTES.HOME],
] as const

walk(exploreScreens, [
  {
    screen: ROUTES.HOME,
    title: 'and the four tabs',
    shows: 'collector',
    async steps() {
      for (const [tab, first] of tabs) {
        await press(tab, 'tab')
        await until(() => expect(navigationRef.getCurrentRoute()?.name).toBe(first))
      }
    },
  },
  {
    screen: ROUTES.DISCOVER_DETAILS,
    on: 'alone',
    params: () => ({ type: 'MostWanted' }),
    shows: /for sale/i,
  },
  { screen: ROUTES.HOME, title: 'with nothing yet', as: 'newcomer', shows: 'newcomer' },
])
