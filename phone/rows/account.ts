import { fireEvent, screen } from '@testing-library/react-native'
import { ROUTES } from '@/constants/routes'
import { storedList } from '@/core/storedList'
import { accountScreens } from '@/screens/account/screens'
import { saveRecentlyViewed } from '@/state/saveRecentlyViewed'
import { fill, press, pressRow, see, switchOn, until } from '../steps'
import { walk } from '../walk'

function fillHistory() {
  storedList('SearchHistory').write([{ searchText: 'blue train' }])
  saveRecentlyViewed({ id: 7, title: 'Night Ferry' }, 'release')
  return undefined
}

const REPORT = 'Report a bug or send feedback'

walk(accountScreens, [
  {
    screen: ROUTES.ACCOUNT_PROFILE,
    on: ROUTES.PROFILE_TAB,
    shows: 'Support Center',
    async steps() {
      await pressRow('account-profile-share-button')
      await press('Customize')
      await press('Color: White', 'radio')
      await press('Apply')
      await press('Share Image')
    },
  },
  { screen: ROUTES.USER_SETTINGS, shows: 'Close Account' },
  {
    screen: ROUTES.EDIT_PROFILE,
    shows: 'Update profile',
    async steps() {
      await fill('Link', 'no link')
      await press('Update profile, button')
      await see(/^Must be either/)
    },
  },
  { screen: ROUTES.ACCOUNT_SETTING, shows: 'Login options' },
  { screen: ROUTES.CLOSE_ACCOUNT, shows: 'Delete my account' },
  { screen: ROUTES.PRIVACY_SETTING, shows: 'Manage cookie preferences' },
  { screen: ROUTES.SHARING_SETTING, shows: 'Sharing settings' },
  { screen: ROUTES.BLOCKED_USER, shows: 'Manage blocked users' },
  {
    screen: ROUTES.HISTORY_SETTING,
    params: fillHistory,
    shows: 'See all 1 searches',
    async steps() {
      await press('Clear all searches')
      await press('Clear all')
      await see('See all 0 searches')
    },
  },
  { screen: ROUTES.RECENT_SEARCH, params: fillHistory, shows: 'blue train' },
  { screen: ROUTES.RECENTLY_VIEWED, params: fillHistory, shows: 'Night Ferry' },
  { screen: ROUTES.NOTIFICATION, shows: 'Notification types' },
  { screen: ROUTES.COLLECTION_SETTING, shows: 'Manage folders' },
  { screen: ROUTES.BUYING_SETTING, shows: 'Shipping info' },
  { screen: ROUTES.CURRENCY_SETTING, shows: /\(.+\)$/, steps: () => press(/^Display currency/) },
  { screen: ROUTES.SHIPPING_INFO, shows: /, \d{5}, / },
  { screen: ROUTES.SHIPPING_ADDRESS, on: 'checkout', shows: 'Save address', steps: () => press(/^Country/) },
  { screen: ROUTES.SELLING_SETTING, shows: 'Payment methods' },
  { screen: ROUTES.PAYMENT_METHODS, shows: 'Connect PayPal' },
  { screen: ROUTES.SELLER_OPTIONS, shows: /^Set your shipping address/ },
  {
    screen: ROUTES.APPSETTING,
    shows: /^BV:/,
    async steps() {
      await switchOn('Enable Developer Mode')
      // It can be dragged too, and so also looks at where the finger comes down.
      fireEvent(await until(() => screen.getByLabelText(REPORT)), 'pressIn')
      await press(REPORT)
      await fill(/^What went wrong/, 'The needle skips.')
      await press('Send')
      await see(/^Thank you/)
      await press('Close')
      await press('Last.FM')
    },
  },
  { screen: ROUTES.PURCHASE_SETTINGS, on: 'checkout', shows: /^BV:/ },
  { screen: ROUTES.LEGALS, shows: 'Cookie preferences' },
  { screen: ROUTES.SHIPPING_POLICIES, as: 'seller', shows: /^\d+ shipping$/ },
  {
    screen: ROUTES.SETTINGS,
    as: 'seller',
    shows: 'Impressum',
    async steps() {
      await press('Log Out')
      await see('Are you sure you want to log out?')
      await press('Log Out')
      await see('Sign up')
    },
  },
])
