import { ROUTES } from '@/constants/routes'
import { exploreScreens } from '@/screens/explore/screens'
import { walk } from '../walk'

walk(exploreScreens, [
  { screen: ROUTES.HOME, shows: 'collector' },
  {
    screen: ROUTES.DISCOVER_DETAILS,
    on: 'alone',
    params: () => ({ type: 'MostWanted' }),
    shows: /for sale/i,
  },
  { screen: ROUTES.HOME, title: 'with nothing yet', as: 'newcomer', shows: 'newcomer' },
])
