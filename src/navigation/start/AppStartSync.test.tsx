import { act, render, waitFor } from '@testing-library/react-native'
import { Provider } from 'react-redux'
import { graphqlClient } from '@/core/graphqlClient'
import { exampleCopy, exampleWant } from '@/mirror/exampleNodes'
import { database } from '@/mirror/localDatabase'
import { sanitizeCollectionReleaseData } from '@/mirror/sanitizers'
import { sharedSyncState } from '@/mirror/sharedSyncState'
import { widgetStore } from '@/mirror/widgetStore'
import { appState } from '@/platform/appState'
import { analyticsInstance } from '@/platform/monitoring'
import { network } from '@/platform/network'
import { onChanged, type Occasion } from '@/state/changes'
import { store } from '@/state/store'
import { AppStartSync } from './AppStartSync'

jest.mock('@/platform/outside', () => ({ callOutside: () => {} }))
let doesAnswer = true
const mockGetProfile = jest.fn(() => async () => doesAnswer || undefined)
jest.mock('@/state/actions/account', () => ({ getUserProfile: () => mockGetProfile() }))

const listOf = (...nodes: unknown[]) => ({
  totalCount: nodes.length,
  edges: nodes.map((node) => ({ node })),
  pageInfo: { hasNextPage: false, endCursor: null },
})

test('the first downloads after a sign-in do not disturb each other', async () => {
  const events = jest.spyOn(analyticsInstance, 'logEvent')
  const user = { collectionItems: listOf(exampleCopy(1)), wantlist: listOf(exampleWant(1)) }
  jest.spyOn(graphqlClient, 'query').mockResolvedValue({ data: { user } } as never)
  store.dispatch({ type: 'GET_USER_PROFILE_SUCCESS', payload: { username: 'eve', curr_abbr: 'USD' } })
  render(
    <Provider store={store}>
      <AppStartSync phase="user" username="eve" currency="USD" />
    </Provider>,
  )
  const names = () => events.mock.calls.map(([name]) => name)
  await waitFor(() => expect(names()).toContain('wantlist_sync_completed'))
  expect(names()).not.toContain('wantlist_sync_disrupted')
})

test('a check that failed is made again when the user returns to the app', async () => {
  const onChange = jest.spyOn(appState, 'onChange')
  const query = jest.spyOn(graphqlClient, 'query').mockRejectedValue(new Error('offline'))
  store.dispatch({ type: 'GET_USER_PROFILE_SUCCESS', payload: { username: 'ann', curr_abbr: 'USD' } })
  render(
    <Provider store={store}>
      <AppStartSync phase="user" username="ann" currency="USD" />
    </Provider>,
  )
  // The wantlist looks once a second whether it is its turn.
  await waitFor(() => expect(sharedSyncState.wantlistError).toBeTruthy())
  expect(sharedSyncState.collectionError).toBe('Failed to check sync status')

  query.mockResolvedValue({ data: { user: { collectionItems: listOf(), wantlist: listOf() } } } as never)
  const returnToApp = () =>
    onChange.mock.calls.forEach(([listener]) => {
      listener('background')
      listener('active')
    })
  act(returnToApp)
  await waitFor(() => expect(sharedSyncState.wantlistError).toBeNull())
  expect(sharedSyncState.collectionError).toBeNull()

  query.mockClear()
  act(returnToApp)
  await act(() => new Promise((resolve) => setTimeout(resolve, 20)))
  expect(query).not.toHaveBeenCalled()
})

test('each return is announced, and a long one again until the service has answered', async () => {
  const onChange = jest.spyOn(appState, 'onChange').mockClear()
  const now = jest.spyOn(Date, 'now')
  const isConnected = jest.spyOn(network, 'isConnected')
  render(
    <Provider store={store}>
      <AppStartSync phase="user" username="ann" currency={undefined} />
    </Provider>,
  )
  let heard: Occasion[] = []
  const stop = onChanged((occasions) => heard.push(...occasions))
  const returnAfter = async (minutes: number, connected: boolean, answers: boolean) => {
    heard = []
    isConnected.mockResolvedValue(connected)
    doesAnswer = answers
    await act(async () => {
      const listeners = onChange.mock.calls.map(([listener]) => listener)
      listeners.forEach((listener) => listener('background'))
      now.mockReturnValue(Date.now() + minutes * 60_000)
      listeners.forEach((listener) => listener('active'))
    })
    return heard
  }

  mockGetProfile.mockClear()
  expect(await returnAfter(4, true, true)).toEqual(['return'])
  expect(await returnAfter(6, true, true)).toEqual(['return', 'longReturn'])
  // Lists that fail to load show an error, and load again at the next return.
  expect(await returnAfter(6, true, false)).toEqual(['return', 'return', 'longReturn'])
  expect(await returnAfter(0, true, true)).toEqual(['return', 'longReturn'])
  expect(await returnAfter(6, false, false)).toEqual([])
  // The phone is not as offline as it says.
  expect(await returnAfter(0, false, true)).toEqual(['return', 'longReturn'])
  expect(await returnAfter(0, true, true)).toEqual(['return'])
  expect(mockGetProfile).toHaveBeenCalledTimes(7)
  stop()
  now.mockRestore()
  isConnected.mockRestore()
  doesAnswer = true
})

test('the widget follows the copies, also when their number stays the same', async () => {
  const add = (number: number) =>
    database.create('CollectionItem', sanitizeCollectionReleaseData(exampleCopy(number)))
  database.write(() => add(1))
  render(
    <Provider store={store}>
      <AppStartSync phase="user" username="ann" currency={undefined} />
    </Provider>,
  )
  act(() =>
    database.write(() => {
      database.delete('CollectionItem', 'copy-1')
      add(2)
    }),
  )
  await waitFor(() =>
    expect(JSON.parse(widgetStore.getString('collectionItemsLatestMMKV')!)).toMatchObject([
      { vellomiId: 1002 },
    ]),
  )
})
