import { Share } from 'react-native'
import { ROUTES } from '@/constants/routes'
import { wantlistScreens } from '@/screens/wantlist/screens'
import { applyChoice, fill, follow, handedOver, press, pressRow, see, sends, tick } from '../steps'
import { walk } from '../walk'

/** The second release on the wantlist. */
const SECOND = 8060754

walk(wantlistScreens, [
  {
    screen: ROUTES.WANTLIST_DETAIL,
    on: ROUTES.WANTLIST_TAB,
    async reach() {
      await pressRow('wantlist-card-2-menu-button')
      await press('View notes')
    },
    shows: 'My rating',
    async steps() {
      await follow('Midsummer Ferry', ROUTES.SEARCH_RELEASE_ALBUM, `/releases/${SECOND}"`)
      await press('Actions menu')
      await fill('My notes', 'Only with poster')
      await sends(new RegExp(`POST .*/wants/${SECOND}\\? .*Only with poster`), () => press('Save'))
      await see('Only with poster')
    },
  },
  {
    screen: ROUTES.WANTLIST_RELEASE,
    on: ROUTES.WANTLIST_TAB,
    shows: '300 items',
    async steps() {
      await follow(() => pressRow('wantlist-card-2-release'), ROUTES.SEARCH_RELEASE_ALBUM, `${SECOND}`)
      await see(/\$4\.35$/)
      await follow(
        () => pressRow('wantlist-card-12-marketplace-button'),
        ROUTES.MARKETPLACE_LISTING,
        '7275165',
      )
      await pressRow('wantlist-card-3-menu-button')
      await sends(/AddCollectionItem.*3283645/, () => press('Move to Collection'))
      await see('299 items')
      await pressRow('wantlist-card-2-menu-button')
      await sends(new RegExp(`RemoveReleaseFromWantlist.*${SECOND}`), () => press('Remove from Wantlist'))
      await applyChoice(/^Sort by/, 'Artist')
      await press('Filters')
      await tick('Cassette')
      await press('Apply Filters')
      await see(/^\d+ results$/)
      await press('Share Wantlist')
      await handedOver('/wantlist?user=collector', Share.share)
    },
  },
  {
    screen: ROUTES.ITEMS_I_WANT,
    on: ROUTES.WANTLIST_TAB,
    reach: () => press('Shop All'),
    shows: 'Item Details',
    async steps() {
      await follow('The Motion and the Groove', ROUTES.RELEASE_MARKETPLACE_LISTING, '3009075')
      await sends(/\/mywants\?.*sort=price/, () => applyChoice(/Date Listed$/, 'Price'))
      await press(/, Filters$/)
      await tick('Vinyl')
      await sends(/\/mywants\?.*format=Vinyl&sort=price/, () => press('Apply Filters'))
    },
  },
])
