import { act, renderHook } from '@testing-library/react-native'
import type { ReactNode } from 'react'
import { Provider } from 'react-redux'
import { graphqlClient } from '@/core/graphqlClient'
import { endSession } from '@/core/sessionEnd'
import { clearStorage, setItem, storage } from '@/core/storage'
import { exampleCopy, exampleWant } from '@/mirror/exampleNodes'
import { sanitizeCollectionReleaseData, sanitizeWantlistReleaseData } from '@/mirror/sanitizers'
import { database, openDatabase } from '@/mirror/localDatabase'
import { bugReporter } from '@/platform/bugReporter'
import { tellReturn } from '@/state/changes'
import { store } from '@/state/store'
import { answer, requests } from '@/state/testServer'
import { useHomeData } from './useHomeData'

jest.mock('@/platform/outside')
jest.mock('@/components/hooks/useIsFirstPaintDone', () => ({ useIsFirstPaintDone: () => true }))
jest.mock('@/core/restClient', () => jest.requireActual('@/state/testServer').restClient)

const mockListeners: { [event: string]: () => void } = {}
const mockNavigation = {
  isFocused: () => true,
  addListener: (event: string, listener: () => void) => {
    mockListeners[event] = listener
    return () => {}
  },
}
const wait = () => new Promise((resolve) => setTimeout(resolve, 150))
async function comeBack() {
  mockListeners['blur']?.()
  mockListeners['focus']?.()
  await wait()
}
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual<Record<string, unknown>>('@react-navigation/native'),
  useNavigation: () => mockNavigation,
}))

const wrapper = ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>

/** The paths that were requested since the last call. */
const asked = () =>
  requests
    .splice(0)
    .map(({ call }) => call.replace(/^GET |\?.*/g, ''))
    .sort()

const addCopy = (number: number) =>
  database.write(() => database.create('CollectionItem', sanitizeCollectionReleaseData(exampleCopy(number))))
const addWant = (number: number) =>
  database.write(() => database.create('WantlistItem', sanitizeWantlistReleaseData(exampleWant(number))!))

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

async function showHome() {
  await clearStorage()
  await setItem('UserIdentity', JSON.stringify({ id: 1, username: 'ann/b' }))
  jest.spyOn(graphqlClient, 'query').mockReturnValue(new Promise(() => {}))
  asked()
  renderHook(() => useHomeData('ann/b'), { wrapper })
  await act(openDatabase)
}

test('a visit or a long absence reloads what others can change, and a change in a stored list its newest entries', async () => {
  await showHome()
  expect(asked()).toEqual([...onEachVisit, ...ofCollection, ...ofWantlist].sort())

  act(() => addCopy(1))
  expect(asked()).toEqual(ofCollection)
  // A frozen home sees both changes at once, and the same count.
  act(() => {
    addCopy(2)
    database.write(() => database.delete('CollectionItem', 'copy-1'))
  })
  expect(asked()).toEqual(ofCollection)
  act(() => addWant(1))
  expect(asked()).toEqual(ofWantlist)

  await act(comeBack)
  expect(asked()).toEqual(onEachVisit)
  act(() => tellReturn('longReturn'))
  await act(wait)
  expect(asked()).toEqual(onEachVisit)
})

test('nothing is requested or stored for a user who has signed out', async () => {
  await showHome()
  act(() => addCopy(1))
  const slow = requests.splice(0)

  await act(endSession)
  await act(comeBack)
  expect(asked()).toEqual([])
  await act(async () => slow.forEach(({ settle }) => settle(200, { releases: [], items: [], lists: [] })))
  expect(storage.getAllKeys().filter((key) => key.startsWith('home:'))).toEqual([])
})

test('a failed load is not reported as an error of the app', async () => {
  const reportError = jest.spyOn(bugReporter, 'reportError')
  await showHome()
  while (requests.length) await act(() => answer(500))
  expect(reportError).not.toHaveBeenCalled()
})
