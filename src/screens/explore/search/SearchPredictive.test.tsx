import { act, fireEvent, screen } from '@testing-library/react-native'
import { openScreen } from '@/components/routing/navigate'
import { renderScreen, shownRoute } from '@/components/testing/renderScreen'
import { ROUTES } from '@/constants/routes'
import { saveRecentlyViewed } from '@/state/saveRecentlyViewed'
import { searchHistory } from '@/state/searchHistory'
import { answer, requests } from '@/state/testServer'
import { SearchPredictive } from './SearchPredictive'

jest.mock('@/platform/outside')
jest.mock('@/core/restClient', () => jest.requireActual('@/state/testServer').restClient)
jest.mock('../home/HomeScreenAlbums', () => ({ HomeScreenAlbums: () => null }))
jest.mock('@/components/release/useCopiesForSale', () => ({ useCopiesForSale: () => ({}) }))

const page = (title: string, next?: string) => ({
  results: [{ id: title.length, type: 'artist', title }],
  pagination: { items: 1234, urls: { next } },
})
const reply = (...given: Parameters<typeof answer>) => act(() => answer(...given))
const asked = () => requests.map(({ call }) => call.replace('GET /database/search?page=1&per_page=20&', ''))
const field = () => screen.getByPlaceholderText(/^Search artists/)
const type = (text: string) => fireEvent.changeText(field(), text)
const pause = (time = 700) => act(async () => void jest.advanceTimersByTime(time))

beforeEach(() => {
  jest.useFakeTimers({ doNotFake: ['setImmediate', 'nextTick', 'queueMicrotask'] })
  requests.length = 0
  searchHistory.clear()
})
afterEach(() => jest.useRealTimers())

test('one pause gives one request, and only the newest text counts', async () => {
  await renderScreen(SearchPredictive, { route: ROUTES.SEARCH_PREDICTIVE })
  type('abc')
  type('ab')
  await pause()
  type('old')
  await pause(699)
  type('older')
  await pause()
  expect(asked()).toEqual(['q=older'])

  type('newer')
  await reply(200, page('Older'))
  expect(screen.queryByText(/Older|results/, { includeHiddenElements: true })).toBeNull()
  await pause()
  await reply(200, page('Newer', '/next'))
  screen.getByLabelText(/^Artist: Newer/)
  screen.getByText('1,234 results')

  fireEvent(screen.getByTestId('search-results-list'), 'endReached')
  expect(asked()).toEqual(['GET /next'])
  fireEvent.press(screen.getByLabelText('Clear'))
  await reply(200, page('Further'))
  expect(screen.queryByText(/Newer|Further|results/, { includeHiddenElements: true })).toBeNull()
})

test('a failure shows no count, and a sort counts only once it is applied', async () => {
  await renderScreen(SearchPredictive, { route: ROUTES.SEARCH_PREDICTIVE, params: { searchString: 'abc' } })
  await pause()
  await reply(500)
  expect(screen.queryByText(/results/)).toBeNull()
  screen.getByText('Retry')

  fireEvent.press(screen.getByText('Relevance'))
  fireEvent.press(screen.getByText('Most wanted'))
  fireEvent.press(screen.getByText('Artists'))
  expect(asked()).toEqual(['q=abc&type=artist'])
  await reply(200, page('First', '/next'))
  fireEvent.press(screen.getByText('Apply'))
  expect(asked()).toEqual(['GET /next', 'q=abc&sort=want&type=artist'])
  await reply(200, page('Further'))
  screen.getByLabelText(/^Artist: First/)
  expect(screen.queryByLabelText(/Further/)).toBeNull()

  await reply(500)
  fireEvent(screen.getByTestId('search-results-list'), 'endReached')
  expect(asked()).toEqual([])
  expect(screen.queryByText(/results/)).toBeNull()
  fireEvent.press(screen.getByText('Retry'))
  expect(asked()).toEqual(['q=abc&sort=want&type=artist'])
})

test('each arrival fills the field and searches; the history tells scanned from typed and skips a repeat', async () => {
  const params = { searchString: '96385074', isBarcodeScanned: true }
  await renderScreen(SearchPredictive, { route: ROUTES.SEARCH_PREDICTIVE, params })
  fireEvent(field(), 'submitEditing')
  type('ab')
  fireEvent(field(), 'submitEditing')
  fireEvent(field(), 'submitEditing')
  await pause()
  expect(searchHistory.read()).toMatchObject([
    { searchText: 'ab', isBarcodeScanned: false },
    { searchText: '96385074', isBarcodeScanned: true },
  ])

  act(() => openScreen(ROUTES.SEARCH_PREDICTIVE, params))
  await pause()
  expect(field().props['value']).toBe('96385074')
  expect(asked()).toEqual(['q=ab', 'q=96385074'])
})

test('a page that was seen twice is offered once, and opens again', async () => {
  saveRecentlyViewed({ id: 7, name: 'Harbour' }, 'label')
  saveRecentlyViewed({ id: 7, title: 'Tide' }, 'release')
  saveRecentlyViewed({ id: 7, name: 'Harbour' }, 'label')
  await renderScreen(SearchPredictive, { route: ROUTES.SEARCH_PREDICTIVE })
  screen.getByText('Tide')
  fireEvent.press(screen.getByText('Harbour'))
  expect(shownRoute()).toMatchObject({ name: ROUTES.SEARCH_LABEL, params: { resource_url: '/labels/7' } })
})

test('artists and labels tell how much of them the user has', async () => {
  await renderScreen(SearchPredictive, { route: ROUTES.SEARCH_PREDICTIVE, params: { searchString: 'abc' } })
  await pause()
  const stats = { user: { in_collection: 52 } }
  const results = ['artist', 'label'].map((type, id) => ({ id, type, title: type, stats }))
  await reply(200, { results, pagination: { items: 2 } })
  expect(screen.getAllByText('52', { includeHiddenElements: true })).toHaveLength(2)
})
