import { ROUTES } from '@/constants/routes'
import { communityScreens } from '@/screens/community/screens'
import type { Contributions } from '@/state/records'
import {
  applyChoice,
  emit,
  fill,
  follow,
  get,
  gone,
  press,
  pressDeliberately,
  pressRow,
  see,
  sends,
} from '../steps'
import { walk } from '../walk'

const openInbox = () => press(/Unread Messages?$/)

async function openMessage(subject: RegExp) {
  await openInbox()
  await press(subject)
}

walk(communityScreens, [
  {
    screen: ROUTES.MESSAGES,
    reach: openInbox,
    shows: 'Record fairs this spring',
    async steps() {
      // If the folders stayed open on the page that is left, the release would not open.
      await press('Folders')
      await press(ROUTES.WANTLIST_TAB, 'tab')
      await follow(() => pressRow('wantlist-card-2-release'), ROUTES.SEARCH_RELEASE_ALBUM)
      await press(ROUTES.EXPLORE_TAB, 'tab')
      await press('Bulk edit')
      await press('Select all')
      await press('Cancel')
      await sends(/\/messages\?.*unread_only=true/, () => press('Unread only'))
      await press('New message')
      await fill('Subject', 'Hello')
      await see('5 / 80 characters')
    },
  },
  {
    screen: ROUTES.MESSAGES_DETAILS,
    reach: () => openMessage(/Thank you for your corrections/),
    shows: 'Ines, Community Support',
    async steps() {
      await follow('ines_support', ROUTES.PUBLIC_PROFILE, 'ines_support')
      await press('Actions menu')
      await see('Mark as Unread')
      await press('Reply')
      await fill('Message', 'You are welcome.')
      await sends(/"subject":"Thank you for your corrections".*"ines_support"/, () =>
        pressDeliberately('Send'),
      )
      await press('Actions menu')
      await sends(/PUT .*\/messages.*"read":false/, () => press('Mark as Unread'))
    },
  },
  {
    screen: ROUTES.MESSAGES_DETAILS,
    title: 'a notice',
    reach: () => openMessage(/Record fairs this spring/),
    shows: 'Click to unsubscribe',
    steps: () => emit('WebView', 'message', { nativeEvent: { data: '812.6' } }),
  },
  {
    screen: ROUTES.FRIENDS,
    reach: () => press('Friends'),
    shows: / a release/,
    async steps() {
      await follow('marta.k', ROUTES.PUBLIC_PROFILE, 'marta.k')
      await follow('Drift from Kepler', ROUTES.SEARCH_RELEASE_ALBUM, '/5257194"')
      await press('Friends list', 'tab')
      await see(/^\d+ Friends$/)
      await follow('bassbin', ROUTES.PUBLIC_PROFILE, 'bassbin')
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
    async steps() {
      await gone('private list')
      await follow('Send a message', ROUTES.MESSAGES, '"seller"')
      await follow('Buyer rating', ROUTES.FEEDBACK, '"Buyer"')
      await follow('For sale', ROUTES.SELLER_INVENTORY, '"seller"')
      await follow(/^Every Tunnel Knows/, ROUTES.RELEASE_MARKETPLACE_LISTING, 'Every Tunnel Knows')
      await follow('Collection', ROUTES.PUBLIC_COLLECTION, '"seller"')
      await follow(/^Fuego de los abuelos/, ROUTES.SEARCH_RELEASE_ALBUM, '/8995435"')
      await follow('Wantlist', ROUTES.PUBLIC_WANTLIST, '"seller"')
      await follow(/^What the Motorway/, ROUTES.SEARCH_RELEASE_ALBUM, '/12632905"')
      await follow('Contributions', ROUTES.PUBLIC_CONTRIBUTION, '"seller"')
      await follow(/^Echo from the/, ROUTES.SEARCH_RELEASE_ALBUM, '/10552987"')
      await follow('Lists', ROUTES.USER_LISTS, '"seller"')
      await follow('First pressings to look for', ROUTES.LIST_DETAILS, '3013544')
    },
  },
  {
    screen: ROUTES.PUBLIC_COLLECTION,
    params: () => ({ userInfo: { username: 'seller' } }),
    shows: '80 items',
    async steps() {
      await follow('Sista färjan i dimman', ROUTES.SEARCH_RELEASE_ALBUM, '/3179201"')
      await sends(/PublicCollection.*"field":"YEAR"/, () => applyChoice(/^Sort by/, 'Year'))
      await press(/^Actions menu/)
      await see('Add to my collection')
    },
  },
  {
    screen: ROUTES.PUBLIC_WANTLIST,
    params: () => ({ userInfo: { username: 'seller' } }),
    shows: '24 items',
    async steps() {
      await follow('Sequence from Terminal B', ROUTES.SEARCH_RELEASE_ALBUM, '/8327204"')
      await follow(
        () => pressRow('public-release-card-marketplace-button', 1),
        ROUTES.MARKETPLACE_LISTING,
        '8327204',
      )
    },
  },
  {
    screen: ROUTES.PUBLIC_CONTRIBUTION,
    params: async () => ({
      userName: 'seller',
      contributionData: await get<Contributions>('/users/seller/contributions?per_page=20'),
    }),
    shows: /^[\d,]+ releases$/,
    async steps() {
      await follow('What the Promise Said', ROUTES.SEARCH_RELEASE_ALBUM, '/7360949"')
      await follow(
        () => pressRow('contribution-card-1-marketplace-button'),
        ROUTES.MARKETPLACE_LISTING,
        '7360949',
      )
      await press('Date Added')
      await sends(/\/contributions\?.*sort=artist/, () => press('Artist', 'menuitem'))
    },
  },
  {
    screen: ROUTES.USER_LISTS,
    params: () => ({ userName: 'collector' }),
    shows: '6 lists',
    async steps() {
      await follow('Winter listening', ROUTES.LIST_DETAILS, '3013538')
      await see('private list')
    },
  },
  {
    screen: ROUTES.USER_LISTS,
    title: 'of another user',
    params: () => ({ userName: 'seller' }),
    shows: /^\d+ lists$/,
    steps: () => gone('private list'),
  },
  {
    screen: ROUTES.LIST_DETAILS,
    async params() {
      const { lists } = await get<{ lists: [{ id: number }] }>('/users/hidden_shelf/lists')
      return { vellomiId: lists[0].id }
    },
    shows: '25 results',
    async steps() {
      await gone('private list')
      await follow('hidden_shelf', ROUTES.PUBLIC_PROFILE, 'hidden_shelf')
      await follow('Fence in the Rain', ROUTES.MASTER_RELEASE, '/431774"')
      await follow('Haruko & Takuro', ROUTES.SEARCH_ARTIST_ALBUM, '/227359"')
      await follow('Oriole Music', ROUTES.SEARCH_LABEL, '/55339"')
      await follow(
        () => pressRow('discover-list-item-5-copies-for-sale'),
        ROUTES.MARKETPLACE_LISTING,
        '7868629',
      )
    },
  },
])
