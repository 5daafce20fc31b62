import { act, render, waitFor } from '@testing-library/react-native'
import { Provider } from 'react-redux'
import { graphqlClient } from '@/core/graphqlClient'
import { sharedSyncState } from '@/mirror/sharedSyncState'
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
