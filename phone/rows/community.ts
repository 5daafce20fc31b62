import { ROUTES } from '@/constants/routes'
import { communityScreens } from '@/screens/community/screens'
import type { Contributions } from '@/state/records'
import { fill, get, press, see } from '../steps'
import { walk } from '../walk'

walk(communityScreens, [
  {
    screen: ROUTES.FRIENDS,
    shows: / a Release$/,
    async steps() {
      await press('Friends list', 'tab')
      await see(/^\d+ Friends$/)
      await press('Sort by Name')
      await press('Date Added', 'menuitem')
      await press('Add to friends')
      await fill('Username', 'nobody_at_all')
      await press('Find user')
      await see('Sorry, that username does not exist.')
    },
  },
  {
    screen: ROUTES.PUBLIC_PROFILE,
    params: () => ({ userName: 'seller' }),
    shows: 'Jonas Fechner',
    steps: () => see('Contributions'),
  },
  {
    screen: ROUTES.PUBLIC_COLLECTION,
    params: () => ({ userInfo: { username: 'seller' } }),
    shows: '80 items',
    async steps() {
      await press(/^Sort by/)
      await press('Year', 'menuitem')
      await press('Apply')
      await press('Actions menu')
      await see('Add to my collection')
    },
  },
  { screen: ROUTES.PUBLIC_WANTLIST, params: () => ({ userInfo: { username: 'seller' } }), shows: '24 items' },
  {
    screen: ROUTES.PUBLIC_CONTRIBUTION,
    params: async () => ({
      userName: 'seller',
      contributionData: await get<Contributions>('/users/seller/contributions?per_page=20'),
    }),
    shows: /^\d+ releases$/,
    async steps() {
      await press('Date Added')
      await press('Artist', 'menuitem')
    },
  },
  { screen: ROUTES.USER_LISTS, params: () => ({ userName: 'collector' }), shows: '6 lists' },
  {
    screen: ROUTES.LIST_DETAILS,
    async params() {
      const { lists } = await get<{ lists: [{ id: number }] }>('/users/hidden_shelf/lists')
      return { vellomiId: lists[0].id }
    },
    shows: '25 results',
  },
])
