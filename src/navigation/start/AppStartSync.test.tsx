import { act, render, waitFor } from '@testing-library/react-native'
import { Provider } from 'react-redux'
import { graphqlClient } from '@/core/graphqlClient'
import { exampleCopy } from '@/mirror/exampleNodes'
import { database } from '@/mirror/localDatabase'
import { sanitizeCollectionReleaseData } from '@/mirror/sanitizers'
import { sharedSyncState } from '@/mirror/sharedSyncState'
import { widgetStore } from '@/mirror/widgetStore'
import { appState } from '@/platform/appState'
import { store } from '@/state/store'
import { AppStartSync } from './AppStartSync'

// Nobody outside hears of it.
jest.mock('@/platform/outside', () => ({ callOutside: () => {} }))
jest.mock('@/state/actions/account', () => ({ getUserProfile: () => ({ type: 'NOTHING' }) }))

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
  const timeout = 3000
  await waitFor(() => expect(sharedSyncState.wantlistError).toBeTruthy(), { timeout })
  expect(sharedSyncState.collectionError).toBe('Failed to check sync status')

  const list = { totalCount: 0, edges: [], pageInfo: { hasNextPage: false, endCursor: null } }
  query.mockResolvedValue({ data: { user: { collectionItems: list, wantlist: list } } } as never)
  const returnToApp = () =>
    onChange.mock.calls.forEach(([listener]) => {
      listener('background')
      listener('active')
    })
  act(returnToApp)
  await waitFor(() => expect(sharedSyncState.wantlistError).toBeNull(), { timeout })
  expect(sharedSyncState.collectionError).toBeNull()

  query.mockClear()
  act(returnToApp)
  await act(() => new Promise((resolve) => setTimeout(resolve, 20)))
  expect(query).not.toHaveBeenCalled()
})

test('the widget follows the copies, also when their number stays', async () => {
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
