import { act, fireEvent, screen } from '@testing-library/react-native'
import { goBack, openScreen } from '@/components/routing/navigate'
import { renderScreen } from '@/components/testing/renderScreen'
import { ROUTES } from '@/constants/routes'
import { clearFeedback, getFeedback } from '@/state/actions/feedback'
import { store } from '@/state/store'
import { answer, requests } from '@/state/testServer'
import { Feedback } from './Feedback'

jest.mock('@/platform/outside')
jest.mock('@/core/restClient', () => jest.requireActual('@/state/testServer').restClient)

const press = (text: string) => act(async () => fireEvent.press(screen.getByText(text)))
const holdProfile = (username: string, seller_rating: number) =>
  store.dispatch({ type: 'GET_USER_PUBLIC_PROFILE_SUCCESS', payload: { username, seller_rating } })

async function reply(comment: string) {
  const items = [{ comment, rating: 1, ts: '2020-01-05', user: { username: 'eve' } }]
  const count = { positive: 7, neutral: 0, negative: 0 }
  return (await act(() => answer(200, { items, count, pagination: { page: 1, items: 1 } }))).call
}

async function open(meanwhile = () => {}) {
  requests.length = 0
  const params = { userName: 'b b', type: 'Seller' } as const
  await renderScreen(Feedback, { route: ROUTES.FEEDBACK, params, prepare: () => holdProfile('b b', 97) })
  meanwhile()
  expect(await reply('Well packed')).toBe('GET /users/b%20b/feedback/seller?page=1&per_page=15')
}

test('a role switch clears the filter', async () => {
  await open()
  for (const text of ['Filter', 'Neutral', 'Apply 1 filter']) await press(text)
  expect(await reply('So so')).toMatch(/&rating=neutral$/)
  screen.getByText('1 applied')
  await press('Buyer')
  expect(await reply('Paid fast')).toBe('GET /users/b%20b/feedback/buyer?page=1&per_page=15')
  expect(screen.queryByText('1 applied')).toBeNull()
})

test.each([
  [
    'shown their ratings',
    async () => {
      await act(async () => openScreen(ROUTES.FEEDBACK, { userName: 'eve', type: 'Seller' }))
      await reply('Of somebody else')
      await act(async () => goBack())
    },
  ],
  ['emptied the list', () => act(async () => void store.dispatch(clearFeedback()))],
])('the page still shows its own user after an author’s profile has %s', async (_, visit) => {
  await open()
  await press('eve')
  await act(async () => void holdProfile('eve', 12))
  await visit()
  await act(async () => goBack())
  screen.getByText('97%')
  screen.getByText('Well packed')
  expect(screen.queryByText('Of somebody else')).toBeNull()
  expect(requests).toEqual([])
})

test('the filter has its counts, also when the ratings of another tab were asked for right afterwards', async () => {
  await open(() => void store.dispatch(getFeedback({ username: 'eve' })))
  await press('Filter')
  screen.getByText('7')
})
