import { navigationRef } from '@/components/routing/navigate'
import { ROUTES } from '@/constants/routes'
import { storedList } from '@/core/storedList'
import { translate } from '@/i18n/translate'
import { exploreScreens } from '@/screens/explore/screens'
import {
  applyChoice,
  emit,
  fill,
  follow,
  gone,
  press,
  pressDeliberately,
  pressRow,
  see,
  sends,
  until,
} from '../steps'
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
      await follow(() => pressRow('home-collection-item-1'), ROUTES.SEARCH_RELEASE_ALBUM)
      await follow(() => pressRow('home-wantlist-item-1'), ROUTES.SEARCH_RELEASE_ALBUM)
      await follow(() => pressRow('home-wantlist-see-all-button'), ROUTES.WANTLIST_RELEASE)
    },
  },
  {
    screen: ROUTES.DISCOVER_DETAILS,
    on: 'alone',
    params: () => ({ type: 'MostWanted' }),
    shows: /for sale/i,
  },
  {
    screen: ROUTES.SEARCH_PREDICTIVE,
    params: () => ({ searchString: 'the' }),
    shows: /\d results/,
    async steps() {
      await press('Versions', 'menuitem')
      await see(/for sale/)
      await sends(/sort=want/, () => applyChoice(/^Sort by/i, 'Most wanted'))
      await press('Filters')
      await see('Format')
      await press('Apply Filters')
      await press(/^Release: /)
    },
  },
  {
    screen: ROUTES.SEARCH_HISTORY,
    async reach() {
      storedList('SearchHistory').write([])
      await press('Search Vellomi')
      await fill(/^Search artists, releases/, 'harbour')
      await emit('TextInput', 'submitEditing')
      await press('Clear')
      await press('Recent searches')
    },
    shows: 'Today',
    async steps() {
      await pressDeliberately('Clear all searches')
      await gone('harbour')
    },
  },
  {
    screen: ROUTES.BARCODE_SCANNER,
    shows: 'Point the camera at a barcode',
    async steps() {
      await press('More options')
      await press(/Use system camera app/)
      await see('No barcode detected in photo.')
      await emit('Camera', 'barcodeScanned', [{ format: 'ean-13', rawValue: '0036000291452' }])
      await see('036000291452')
      await emit('Camera', 'stopped')
      await see(/^\d results?$/)
    },
  },
  {
    screen: ROUTES.GENRE_DETAILS,
    params: () => ({ item_name: 'Jazz' }),
    shows: /^Styles \(/,
    async steps() {
      await follow('Most collected', ROUTES.FILTERED_TRENDING_RELEASE, '"have"')
      await sends(/database\/search\?.*year=1990-1999/, () =>
        follow(/^1990s/, ROUTES.FILTERED_TRENDING_RELEASE),
      )
      await follow(/^2\s+copies/, ROUTES.MARKETPLACE_LISTING, '"release_id"')
      await follow(translate('TrendingReleases'), ROUTES.FILTERED_TRENDING_RELEASE, '"hot"')
      await press(/^Actions menu/)
      await see(translate('AddtoWantlist'))
    },
  },
  { screen: ROUTES.STYLE_DETAILS, params: () => ({ item_name: 'Dub' }), shows: 'Related Genre' },
  {
    screen: ROUTES.FILTERED_TRENDING_RELEASE,
    params: () => ({ type: 'have', filter: 'genre', name: 'Rock', decade: 1970 }),
    shows: /for sale/,
  },
  { screen: ROUTES.HOME, title: 'with nothing yet', as: 'newcomer', shows: 'newcomer' },
])
