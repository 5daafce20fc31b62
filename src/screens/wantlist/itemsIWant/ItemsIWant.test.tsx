import { act, fireEvent, screen } from '@testing-library/react-native'
import { renderScreen } from '@/components/testing/renderScreen'
import { getItemsIWant } from '@/state/actions/cart'
import { store } from '@/state/store'
import { answer, requests } from '@/state/testServer'
import { ItemsIWant } from './ItemsIWant'

jest.mock('@/platform/outside')
jest.mock('@/core/restClient', () => jest.requireActual('@/state/testServer').restClient)

const answerPage = () => {
  const values = ['Vinyl', 'CD'].map((title) => ({ title, count: 1, selected: false }))
  const filter_facets = [{ id: 'm_format', title: 'Format', values }]
  const page = { items: [{ id: 1 }], pagination: { items: 2 }, filter_facets }
  return act(() =>
    answer(
      200,
      page,
      requests.find(({ call }) => call.includes('mywants')),
    ),
  )
}
const chips = () => screen.queryAllByLabelText(/^Remove /).length

test('a tick that is not applied yet survives the next page of the list, but not "Clear all"', async () => {
  await renderScreen(ItemsIWant, { user: 'ann' })
  await answerPage()
  fireEvent.press(screen.getByLabelText(/, Filters$/))
  fireEvent.press(screen.getByText('Vinyl'))
  expect(chips()).toBe(1)

  await act(async () => void store.dispatch(getItemsIWant({ nextPage: '/marketplace/mywants?page=2' })))
  await answerPage()
  expect(chips()).toBe(1)

  fireEvent.press(screen.getByText('Clear all'))
  await answerPage()
  expect(chips()).toBe(0)
})
