import { act, fireEvent, screen } from '@testing-library/react-native'
import { goBack, openScreen } from '@/components/routing/navigate'
import { renderScreen, shownRoute } from '@/components/testing/renderScreen'
import { ROUTES } from '@/constants/routes'
import { getMostWanted } from '@/state/actions/discovery'
import { store } from '@/state/store'
import { answer, requests } from '@/state/testServer'
import { DiscoverDetail } from './DiscoverDetail'

jest.mock('@/platform/outside')
jest.mock('@/core/restClient', () => jest.requireActual('@/state/testServer').restClient)
jest.mock('@/components/release/useCopiesForSale', () => ({ useCopiesForSale: () => ({}) }))

const FIRST = 'GET /database/search?sort=want&per_page=15&type=release'

const page = (number: number, ids: number[], next?: string) => ({
  results: ids.map((id) => ({ id, title: `Artist - Record ${id}` })),
  pagination: { page: number, urls: { next } },
})
const reply = (...given: Parameters<typeof answer>) => act(() => answer(...given))
const asked = () => requests.map(({ call }) => call)
const rows = () => screen.queryAllByText(/^Record \d+$/).map(({ props }) => props['children'])

const open = (prepare?: () => unknown) =>
  renderScreen(DiscoverDetail, { route: ROUTES.DISCOVER_DETAILS, params: { type: 'MostWanted' }, prepare })

async function loadElsewhere() {
  void store.dispatch(getMostWanted({ sort: 'other' }))
  await answer(200, page(1, [9]))
}

test('a failed page is requested again, the rows stay, and a tap opens the release', async () => {
  await open()
  await reply(500)
  fireEvent.press(screen.getByText('Retry'))
  expect(asked()).toEqual([FIRST])
  await reply(200, page(1, [1, 2], '/next?page=2'))

  expect(asked()).toEqual(['GET /next?page=2'])
  await reply(0)
  expect(rows()).toEqual(['Record 1', 'Record 2'])
  expect(asked()).toEqual([])
  fireEvent.press(screen.getByText('Retry'))
  await reply(200, page(2, [2, 3]))
  expect(rows()).toEqual(['Record 1', 'Record 2', 'Record 3'])

  fireEvent.press(screen.getByText('Record 3'))
  expect(shownRoute()).toMatchObject({ name: ROUTES.SEARCH_RELEASE_ALBUM, params: { release_id: 3 } })
})

test('what another screen loads, before or meanwhile, is not taken for this list', async () => {
  await open(loadElsewhere)
  expect(rows()).toEqual([])
  await reply(200, page(1, [1]))

  act(() => openScreen(ROUTES.CART_LANDING))
  await act(loadElsewhere)
  await act(async () => goBack())
  expect(rows()).toEqual(['Record 1'])
  expect(asked()).toEqual([])
})
