import { Share } from 'react-native'
import { ROUTES } from '@/constants/routes'
import { wantlistScreens } from '@/screens/wantlist/screens'
import { applyChoice, fill, handedOver, press, pressRow, see } from '../steps'
import { walk } from '../walk'

walk(wantlistScreens, [
  {
    screen: ROUTES.WANTLIST_RELEASE,
    on: ROUTES.WANTLIST_TAB,
    shows: '300 items',
    async steps() {
      await applyChoice(/^Sort by/, 'Artist')
      await press('Filters')
      await see('Cassette')
      await press('Apply Filters')
      await press('Share Wantlist')
      await handedOver('/wantlist?user=collector', Share.share)
    },
  },
  {
    screen: ROUTES.WANTLIST_DETAIL,
    on: ROUTES.WANTLIST_TAB,
    async reach() {
      await pressRow('wantlist-card-1-menu-button')
      await press('View notes')
    },
    shows: 'My rating',
    async steps() {
      await press('Actions menu')
      await fill('My notes', 'Only with poster')
      await press('Save')
      await see('Only with poster')
    },
  },
  {
    screen: ROUTES.ITEMS_I_WANT,
    shows: 'Item Details',
    async steps() {
      await applyChoice(/Date Listed$/, 'Price')
      await press(/, Filters$/)
      await see('Ships From')
    },
  },
])
