import { act, renderHook } from '@testing-library/react-native'
import type { ReactNode } from 'react'
import { Provider } from 'react-redux'
import { graphqlClient } from '@/core/graphqlClient'
import { clearStorage } from '@/core/storage'
import { database } from '@/mirror/localDatabase'
import { store } from '@/state/store'
import { requests } from '@/state/testServer'
import { useHomeData } from './useHomeData'

jest.mock('@/platform/outside')
jest.mock('@/components/hooks/useIsFirstPictureShown', () => ({ useIsFirstPictureShown: () => true }))
jest.mock('@/core/restClient', () => jest.requireActual('@/state/testServer').restClient)

let comeBack: () => void
const mockNavigation = {
  addListener: (_event: 'focus', listener: () => void) => {
    comeBack = listener
  },
}
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual<object>('@react-navigation/native'),
  useNavigation: () => mockNavigation,
}))

const wrapper = ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>

/** What was asked for since the last look, without the queries. */
const asked = () =>
  requests
    .splice(0)
    .map(({ call }) => call.replace(/^GET |\?.*/g, ''))
    .sort()

const setCounts = (collectionCount: number, wantlistCount: number) =>
  act(() => database.write(() => database.create('UserCounts', { _id: 1, collectionCount, wantlistCount })))

const onEachVisit = [
  '/offers/buyer',
  '/purchases',
  '/settings/countries',
  '/settings/currencies',
  '/users/ann%2Fb/friends/activity',
  '/users/ann%2Fb/lists',
]
const ofCollection = ['/users/ann%2Fb/collection/folders/0/releases', '/users/ann%2Fb/collection/value']
const ofWantlist = ['/users/ann%2Fb/wants']

beforeEach(clearStorage)

test('a visit reloads what others change, and a change of the lists their newest entries', async () => {
  jest.spyOn(graphqlClient, 'query').mockReturnValue(new Promise(() => {}))
  renderHook(() => useHomeData('ann/b'), { wrapper })
  expect(asked()).toEqual([...onEachVisit, ...ofCollection, ...ofWantlist].sort())

  setCounts(20, 5)
  expect(asked()).toEqual([]) // The stored lists were opened; nothing is new.
  setCounts(21, 5)
  expect(asked()).toEqual(ofCollection)
  setCounts(21, 4)
  expect(asked()).toEqual(ofWantlist)

  act(comeBack)
  expect(asked()).toEqual(onEachVisit)
})
