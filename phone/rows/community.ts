import { ROUTES } from '@/constants/routes'
import { communityScreens } from '@/screens/community/screens'
import type { Contributions } from '@/state/records'
import { applyChoice, emit, fill, get, press, see } from '../steps'
import { walk } from '../walk'

async function openMessage(subject: RegExp) {
  await press(/Unread Messages?$/)
  await press(subject)
}

walk(communityScreens, [
  {
    screen: ROUTES.MESSAGES,
    shows: 'Record fairs this spring',
    async steps() {
      await press('Bulk edit')
      await press('Select all')
      await press('Cancel')
      await press('Unread only')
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
      await press('Actions menu')
      await press('Reply')
      await see('0 / 1600 characters')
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
      await applyChoice(/^Sort by/, 'Year')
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
    shows: /^[\d,]+ releases$/,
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
