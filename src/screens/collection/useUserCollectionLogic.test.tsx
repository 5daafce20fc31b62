import { useIsFocused } from '@react-navigation/native'
import { act, renderHook, waitFor } from '@testing-library/react-native'
import type { ReactNode } from 'react'
import { Provider } from 'react-redux'
import { graphqlClient } from '@/core/graphqlClient'
import { endSession } from '@/core/sessionEnd'
import { getItem, setItem, storage } from '@/core/storage'
import { exampleCopy } from '@/mirror/exampleNodes'
import { COLLECTION_TOP, database } from '@/mirror/localDatabase'
import { sanitizeCollectionReleaseData } from '@/mirror/sanitizers'
import { sharedSyncState } from '@/mirror/sharedSyncState'
import { clearUserProfile, updateUserProfile } from '@/state/actions/account'
import { getUserProfileError } from '@/state/actions/steps'
import { bugReporter } from '@/platform/bugReporter'
import { tellReturn } from '@/state/changes'
import { store } from '@/state/store'
import { answer, requests } from '@/state/testServer'
import { buildFilterKey } from '@/components/filters/keyed/filterKeys'
import { useUserCollectionLogic } from './useUserCollectionLogic'

jest.mock('@/platform/outside')
jest.mock('@/core/restClient', () => jest.requireActual('@/state/testServer').restClient)

let mockParams: { artist_name?: string } = {}
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual<Record<string, unknown>>('@react-navigation/native'),
  useIsFocused: jest.fn(),
  useRoute: () => ({ params: mockParams }),
  useNavigation: () => ({
    isFocused: () => true,
    addListener: () => () => {},
    setParams: (params: Record<string, unknown>) => (mockParams = { ...mockParams, ...params }),
  }),
}))

const query = jest.spyOn(graphqlClient, 'query')
const wrapper = ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>

const wait = (milliseconds = 20) => act(() => new Promise((resolve) => setTimeout(resolve, milliseconds)))

const open = async () => {
  const { result, rerender, unmount } = renderHook(useUserCollectionLogic, { wrapper })
  await wait()
  return {
    get logic() {
      return result.current
    },
    /** The numbers of the listed copies. */
    get numbers() {
      return result.current.sectionedData.flatData.flatMap((row) =>
        typeof row === 'string' ? [] : [row.vellomiId - 1],
      )
    },
    async redraw() {
      rerender({})
      await wait()
    },
    unmount,
  }
}

const profile = (curr_abbr: string) => ({ username: 'ann', curr_abbr })

beforeEach(async () => {
  await endSession()
  requests.splice(0)
  mockParams = {}
  jest.mocked(useIsFocused).mockReturnValue(true)
  query.mockReset().mockReturnValue(new Promise(() => {}))
  storage.remove('COLLECTION_SORT_OPTIONS')
  await setItem('UserIdentity', JSON.stringify({ id: 1, username: 'ann' }))
  storage.set('userCurrency', 'USD')
  store.dispatch(updateUserProfile(profile('USD')))
  sharedSyncState.isAppLoading = false
  database.write(() => {
    for (const number of [0, 1, 2, 3, 4, 5])
      database.create('CollectionItem', sanitizeCollectionReleaseData(exampleCopy(number)))
  })
})

test('the list follows search, filters and sort, and the sort is there at the next start', async () => {
  const screen = await open()
  expect(screen.numbers).toEqual([0, 1, 2, 3, 4, 5])

  act(() => screen.logic.searchCollectionItem('BLUE'))
  await wait()
  expect(screen.numbers).toEqual([1, 5])
  const log = jest.spyOn(bugReporter.log, 'info')
  act(() => screen.logic.clearSearch())
  await wait()

  const keys = new Set(['CD', 'Vinyl'].map((format) => buildFilterKey('Format', format, format)))
  act(() => screen.logic.applyFilter(keys))
  expect(screen.logic.isFiltering).toBe(true)
  await wait(450)
  await wait()
  expect(screen.logic).toMatchObject({ isFiltering: false, totalSelectedOptions: { count: 2 } })
  expect(screen.numbers).toEqual([0, 1, 3, 4])

  act(() => screen.logic.removeFilter(buildFilterKey('Format', 'CD', 'CD')))
  act(() => screen.logic.sortCollectionData('Year', 'DESC'))
  await waitFor(() => expect(screen.numbers).toEqual([3, 0]))
  expect(getItem('COLLECTION_SORT_OPTIONS')).toEqual({ sort_value: 'Year', sort_order: 'DESC' })
  expect(log.mock.calls.flat().filter((line) => line.startsWith('[Collection] '))).toEqual([
    '[Collection] clearSearch start',
    '[Collection] clearSearch end',
    '[Collection] applyFilter start',
    '[Collection] applyFilter end',
    '[Collection] sortCollectionData start sort=Year order=DESC',
    '[Collection] sortCollectionData end',
  ])

  screen.unmount()
  const next = await open()
  expect(next.logic.sortState).toEqual({ selectedValue: 'Year', selectedOrder: 'DESC' })
  expect(next.numbers).toEqual([5, 4, 3, 2, 1, 0])
})

test('the next start begins with the copy that was shown first, even if its section had put it there', async () => {
  database.write(() => {
    for (let number = 6; number < 40; number++) {
      const copy = exampleCopy(number)
      if (number === 30) copy.release!.title = 'Über'
      database.create('CollectionItem', sanitizeCollectionReleaseData(copy))
    }
  })
  const screen = await open()
  act(() => screen.logic.sortCollectionData('Title', 'ASC'))
  await wait()
  expect(screen.numbers[0]).toBe(30)
  screen.unmount()

  const kept = storage.getString(COLLECTION_TOP)!
  database.write(() => database.deleteAll())
  storage.set(COLLECTION_TOP, kept)
  sharedSyncState.collectionChecked = false
  const next = await open()
  expect(next.numbers).toHaveLength(20)
  expect(next.numbers[0]).toBe(30)
})

test('another page can ask for the copies of an artist, again and again', async () => {
  const screen = await open()
  act(() => screen.logic.applyFolder({ id: 5, name: 'Jazz' }))
  act(() => screen.logic.searchCollectionItem('nothing like it'))
  for (const number of [3, 4, 3]) {
    mockParams = { artist_name: `ARTIST ${number}` }
    await screen.redraw()
    expect(screen.numbers).toEqual([number])
    expect([...screen.logic.appliedSelectedItems]).toEqual([
      buildFilterKey('Artist', `Artist ${number}`, `Artist ${number}`),
    ])
    await screen.redraw()
  }
})

test('out of sight the list stays as it is', async () => {
  const screen = await open()
  jest.mocked(useIsFocused).mockReturnValue(false)
  await screen.redraw()
  act(() => database.write(() => database.delete('CollectionItem', 'copy-0')))
  await wait()
  expect(screen.numbers).toEqual([0, 1, 2, 3, 4, 5])
  jest.mocked(useIsFocused).mockReturnValue(true)
  await screen.redraw()
  expect(screen.numbers).toEqual([1, 2, 3, 4, 5])
})

test('a collection value that could not be loaded offline is loaded once the connection is back', async () => {
  await open()
  const isValue = ({ call }: { call: string }) => call.endsWith('/collection/value')
  await act(() => answer(0, '', requests.find(isValue)))
  expect(requests.some(isValue)).toBe(false)
  await act(async () => tellReturn('return'))
  expect(requests.some(isValue)).toBe(true)
})

test('a currency chosen in the settings counts at once, and one from the web site is left alone', async () => {
  await open()
  const currency = () => store.getState().userProfileReducer.getUserProfileSuccess?.curr_abbr
  requests.splice(0)

  act(() => storage.set('userCurrency', 'EUR'))
  expect(currency()).toBe('EUR')
  expect(requests.map(({ call }) => call)).toEqual(['GET /users/ann/collection/value'])

  act(() => {
    storage.set('userCurrency', 'GBP')
    store.dispatch(updateUserProfile(profile('GBP')))
  })
  expect(currency()).toBe('GBP')
  expect(requests).toHaveLength(1)
})

test('when the profile can’t be loaded the user is told, and a retry loads it before the collection', async () => {
  store.dispatch(clearUserProfile())
  store.dispatch(getUserProfileError('no network'))
  const screen = await open()
  expect(screen.logic.syncStatus.error).toBe('Failed to check sync status')
  expect(screen.numbers).toHaveLength(6)

  requests.splice(0)
  act(() => void screen.logic.onRefresh())
  expect(screen.logic).toMatchObject({ syncStatus: { error: null }, loadingStates: { refreshing: true } })
  expect(query).not.toHaveBeenCalled()
  await act(() => answer(200, profile('USD')))
  await wait()
  expect(query).toHaveBeenCalledTimes(1)
})

test('a folder that was renamed elsewhere has its new name here, and after a deleted one all copies are shown', async () => {
  const screen = await open()
  const tell = async (id: number, name: string) => {
    act(() => {
      store.dispatch({
        type: 'GET_COLLECTION_FOLDERS_LIST_SUCCESS',
        payload: { folders: [{ id, name, count: 6 }] },
      })
    })
    await wait()
    return screen.logic.headerData.selectedFolder
  }
  act(() => screen.logic.applyFolder({ id: 7, name: 'Jazz' }))
  expect(await tell(7, 'Jazz shelf')).toEqual({ id: 7, name: 'Jazz shelf' })
  expect(screen.numbers).toEqual([])
  expect(await tell(8, 'Rock')).toEqual({ id: 0, name: 'All' })
  expect(screen.numbers).toHaveLength(6)
})
