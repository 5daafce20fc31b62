import { screen } from '@testing-library/react-native'
import { setStringAsync } from 'expo-clipboard'
import { scheduleNotificationAsync } from 'expo-notifications'
import { Linking } from 'react-native'
import { openCheckout } from '@/components/routing/navigate'
import { ROUTES } from '@/constants/routes'
import { storedList } from '@/core/storedList'
import { accountScreens } from '@/screens/account/screens'
import { recentlyViewed, saveRecentlyViewed } from '@/state/saveRecentlyViewed'
import {
  fill,
  fire,
  flip,
  follow,
  handedOver,
  pick,
  press,
  pressDeliberately,
  pressRow,
  see,
  sends,
  until,
} from '../steps'
import { walk } from '../walk'

function fillHistory() {
  storedList('SearchHistory').write([{ searchText: 'blue train' }, { searchText: 'harbour' }])
  recentlyViewed.clear()
  saveRecentlyViewed({ id: 7, title: 'Night Ferry' }, 'release')
  return undefined
}

const REPORT = 'Report a bug or send feedback'

/** Goes to a page of the settings as the user does, by the rows of their menus. */
const bySettings = (...rows: string[]) => ({
  on: ROUTES.PROFILE_TAB,
  async reach() {
    await press('Settings')
    await see('Log Out')
    for (const row of rows) await press(row)
  },
})

/** Presses what leads to a page outside the app, and sees that it is this one. */
async function leave(by: string | RegExp, address: string, role?: string) {
  jest.mocked(Linking.openURL).mockClear()
  await press(by, role)
  await handedOver(address, Linking.openURL)
}

walk(accountScreens, [
  {
    screen: ROUTES.ACCOUNT_PROFILE,
    on: ROUTES.PROFILE_TAB,
    shows: 'Support Center',
    async steps() {
      await follow(/Unread Messages?$/, ROUTES.MESSAGES)
      await follow('My public profile', ROUTES.PUBLIC_PROFILE, '"collector"')
      await follow('Purchases', ROUTES.PURCHASES)
      await follow(/^When the Parade Sleeps/, ROUTES.PURCHASE_DETAILS, '3000002-3013698')
      await follow('My Offers', ROUTES.OFFER_MADE)
      await follow(/^My Velvet Love/, ROUTES.OFFER_DETAILS, 'My Velvet Love')
      await follow('Friends', ROUTES.FRIENDS)
      await follow(/^needle_and_groove/, ROUTES.PUBLIC_PROFILE, 'needle_and_groove')
      await follow('Drift from Kepler', ROUTES.SEARCH_RELEASE_ALBUM, '/5257194"')
      await follow('Lists', ROUTES.USER_LISTS, '"collector"')
      await follow('Winter listening', ROUTES.LIST_DETAILS, '3013538')
      await leave('Go to Contributions', '/contributions?user=collector')
      await leave('Support Center', '/hc/en-us')
      await leave(/^FAQ/, '/hc"', 'link')
      await pressRow('account-profile-share-button')
      await press('Customize')
      await press('Color: White', 'radio')
      await press('Apply')
      await press('Share Image')
      await pressRow('account-profile-share-button')
      await press('Copy link')
      await handedOver('/user/collector', setStringAsync)
    },
  },
  { screen: ROUTES.USER_SETTINGS, ...bySettings('User'), shows: 'Close Account' },
  {
    screen: ROUTES.EDIT_PROFILE,
    ...bySettings('User', 'Profile'),
    shows: 'Update profile',
    async steps() {
      await fill('Link', 'no link')
      await press('Update profile, button')
      await see(/^Must be either/)
      await fill('Link', '')
      await fill('Location', 'Leeds')
      await sends(/POST .*\/users\/collector\? .*"location":"Leeds"/, () =>
        pressDeliberately('Update profile, button'),
      )
    },
  },
  {
    screen: ROUTES.ACCOUNT_SETTING,
    ...bySettings('User', 'Account'),
    shows: 'Login options',
    async steps() {
      await leave('Change login settings', '/settings/user')
      await leave('Request and view exports', '/users/export')
    },
  },
  {
    screen: ROUTES.CLOSE_ACCOUNT,
    ...bySettings('User', 'Close Account'),
    shows: 'Delete my account',
    steps: () => leave('Delete my account', '/users/delete'),
  },
  { screen: ROUTES.PRIVACY_SETTING, ...bySettings('Privacy'), shows: 'Manage cookie preferences' },
  {
    screen: ROUTES.SHARING_SETTING,
    ...bySettings('Privacy', 'Sharing'),
    shows: 'Sharing settings',
    steps: () => leave(/^Sharing settings/, '/settings/privacy'),
  },
  {
    screen: ROUTES.BLOCKED_USER,
    ...bySettings('Privacy', 'Blocked users'),
    shows: 'Manage blocked users',
    steps: () => leave(/^Manage blocked users/, '/settings/privacy'),
  },
  {
    screen: ROUTES.HISTORY_SETTING,
    on: ROUTES.PROFILE_TAB,
    reach() {
      fillHistory()
      return bySettings('Privacy', 'History').reach()
    },
    shows: 'See all 2 searches',
    async steps() {
      await follow('See all items', ROUTES.RECENTLY_VIEWED)
      await follow('See all 2 searches', ROUTES.RECENT_SEARCH)
      await press('Clear all viewed items')
      await pressDeliberately('Clear all')
      await see('See all 0 items')
      await press('Clear all searches')
      await pressDeliberately('Clear all')
      await see('See all 0 searches')
    },
  },
  { screen: ROUTES.RECENT_SEARCH, params: fillHistory, shows: 'blue train' },
  { screen: ROUTES.RECENTLY_VIEWED, params: fillHistory, shows: 'Night Ferry' },
  {
    screen: ROUTES.NOTIFICATION,
    ...bySettings('Notifications'),
    shows: 'Notification types',
    async steps() {
      await flip('Music & app notifications')
      await press('Show an example notification')
      await until(() => expect(scheduleNotificationAsync).toHaveBeenCalled())
      await leave('Customize notifications', '/settings/notifications')
    },
  },
  {
    screen: ROUTES.COLLECTION_SETTING,
    ...bySettings('Collection'),
    shows: 'Manage folders',
    async steps() {
      await leave('Manage folders', '/manage_folders')
      await leave('Manage custom fields', '/settings/collection')
    },
  },
  { screen: ROUTES.BUYING_SETTING, ...bySettings('Buying'), shows: 'Shipping info' },
  {
    screen: ROUTES.CURRENCY_SETTING,
    ...bySettings('Buying', 'Currency'),
    shows: /\(.+\)$/,
    async steps() {
      await pick('Display currency', 'British Pound (£)')
      await sends(/"curr_abbr":"GBP"/, () => press('Save currency'))
    },
  },
  {
    screen: ROUTES.SHIPPING_INFO,
    ...bySettings('Buying', 'Shipping info'),
    shows: /, \d{5}, /,
    steps: () => follow('Edit', ROUTES.SHIPPING_ADDRESS),
  },
  {
    screen: ROUTES.SHIPPING_ADDRESS,
    on: 'checkout',
    async reach() {
      openCheckout(ROUTES.SHIPPING_ADDRESS)
      await press(/^I agree/, 'checkbox')
    },
    shows: 'Save address',
    steps: () => press(/^Country/),
  },
  { screen: ROUTES.SELLING_SETTING, ...bySettings('Selling'), shows: 'Payment methods' },
  {
    screen: ROUTES.PAYMENT_METHODS,
    ...bySettings('Selling', 'Payment methods'),
    shows: 'Connect PayPal',
    steps: () => leave(/^Connect PayPal/, '/settings/seller/'),
  },
  {
    screen: ROUTES.SELLER_OPTIONS,
    ...bySettings('Selling', 'Seller options'),
    shows: /^Set your shipping address/,
    steps: () => leave(/^Set seller options/, '/settings/seller/'),
  },
  {
    screen: ROUTES.APPSETTING,
    ...bySettings('App settings'),
    shows: /^BV:/,
    async steps() {
      await flip('Enable Haptic Feedback')
      await flip('Enable Developer Mode')
      // The button can also be dragged, so it needs to know where the finger came down.
      await fire(await until(() => screen.getByLabelText(REPORT)), 'onPressIn')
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
  {
    screen: ROUTES.SHIPPING_POLICIES,
    as: 'seller',
    ...bySettings('Selling', 'Shipping policies'),
    shows: /^\d+ shipping methods?$/,
  },
  {
    screen: ROUTES.SETTINGS,
    as: 'seller',
    shows: 'Impressum',
    async steps() {
      await leave('Accessibility Statement', 'Accessibility-Statement', 'link')
      await press('Log Out')
      await see('Are you sure you want to log out?')
      await pressDeliberately('Log Out')
      await see('Sign up')
    },
  },
])
