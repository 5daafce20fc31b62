import { act, fireEvent, screen } from '@testing-library/react-native'
import { showErrorMessage } from '@/components/notices/flashMessages'
import { renderScreen, shownRoute } from '@/components/testing/renderScreen'
import { ROUTES } from '@/constants/routes'
import { graphqlClient } from '@/core/graphqlClient'
import { endSession } from '@/core/sessionEnd'
import { storage } from '@/core/storage'
import { exampleWant } from '@/mirror/exampleNodes'
import { database, openDatabase } from '@/mirror/localDatabase'
import { sanitizeWantlistReleaseData } from '@/mirror/sanitizers'
import { sharedSyncState } from '@/mirror/sharedSyncState'
import { store } from '@/state/store'
import { UserWantlist } from './UserWantlist'

jest.mock('@/platform/outside')
jest.mock('@/components/notices/flashMessages', () => ({ showErrorMessage: jest.fn() }))
jest.mock('@/core/restClient', () => jest.requireActual('@/state/testServer').restClient)

const storeWants = (...numbers: number[]) => {
  for (const number of numbers)
    database.create('WantlistItem', sanitizeWantlistReleaseData(exampleWant(number))!)
}

beforeEach(async () => {
  await endSession()
  await openDatabase()
  jest.spyOn(graphqlClient, 'query').mockReturnValue(new Promise(() => {}))
  storage.set('userCurrency', 'USD')
  sharedSyncState.isAppLoading = false
})

test('a request to show an artist waits for the first download, and the list is not called empty meanwhile', async () => {
  await renderScreen(UserWantlist, {
    route: ROUTES.WANTLIST_RELEASE,
    user: 'ann',
    params: { artist_name: 'ARTIST 2', _nav_ts: 1 },
  })
  expect(screen.queryByText('Your Wantlist is empty.')).toBeNull()

  await act(async () => database.write(() => storeWants(1, 2)))
  await screen.findByText('Filters (1)')
  await screen.findByText('Road 2')
  expect(screen.queryByText('Blue 1')).toBeNull()
  expect(shownRoute()?.params).toEqual({ artist_name: null, _nav_ts: null })
})

test('the stored list can be filtered while it is being downloaded again', async () => {
  await renderScreen(UserWantlist, {
    route: ROUTES.WANTLIST_RELEASE,
    user: 'ann',
    params: { artist_name: 'ARTIST 2', _nav_ts: 2 },
    prepare() {
      sharedSyncState.wantlistSyncing = true
      database.write(() => storeWants(1, 2, 3))
    },
  })
  fireEvent.press(await screen.findByText('Filters (1)'))
  fireEvent.press(await screen.findByText('Vinyl'))
  await act(async () => database.write(() => storeWants(4)))
  fireEvent.press(screen.getByText('Apply'))
  await screen.findByText('Filters (2)')
})

test('the list follows a change that leaves its length as it is', async () => {
  await renderScreen(UserWantlist, { user: 'ann', prepare: () => database.write(() => storeWants(1, 2)) })
  await screen.findByText('Blue 1')

  await act(async () =>
    database.write(() => {
      database.delete('WantlistItem', 'want-1')
      storeWants(3)
    }),
  )
  await screen.findByText('Ashes 3')
  expect(screen.queryByText('Blue 1')).toBeNull()
})

test('the count stands above the stored entries while the collection is still being checked', async () => {
  await renderScreen(UserWantlist, {
    user: 'ann',
    prepare: () => {
      store.dispatch({ type: 'GET_USER_PROFILE_SUCCESS', payload: { username: 'ann', curr_abbr: 'USD' } })
      sharedSyncState.collectionCheckingSync = true
      database.write(() => storeWants(1, 2))
    },
  })
  await screen.findByText('Blue 1')
  expect(sharedSyncState.wantlistWaiting).toBe(true)
  screen.getByText('2 items')
})

test('an entry that was moved to the collection elsewhere adds no second copy', async () => {
  const add = jest.spyOn(graphqlClient, 'mutate')
  jest
    .spyOn(graphqlClient, 'query')
    .mockImplementation(
      async ({ variables }) =>
        (variables?.['vellomiId'] ? { data: { release: { inWantlist: null } } } : { data: {} }) as never,
    )
  await renderScreen(UserWantlist, { user: 'ann', prepare: () => database.write(() => storeWants(1, 2)) })
  await screen.findByText('Blue 1')
  fireEvent.press(screen.getByTestId('wantlist-card-1-menu-button'))
  fireEvent.press(await screen.findByText('Move to Collection'))
  await screen.findByText('1 item')
  expect(showErrorMessage).toHaveBeenCalledWith('This release is no longer in your Wantlist.')
  expect(add).not.toHaveBeenCalled()
})
