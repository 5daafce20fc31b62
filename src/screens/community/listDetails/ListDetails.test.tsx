import { act, screen } from '@testing-library/react-native'
import { renderScreen } from '@/components/testing/renderScreen'
import { ROUTES } from '@/constants/routes'
import { answer } from '@/state/testServer'
import { ListDetails } from './ListDetails'

jest.mock('@/platform/outside')
jest.mock('@/core/restClient', () => jest.requireActual('@/state/testServer').restClient)

test('a record is shown as often as the list contains it', async () => {
  await renderScreen(ListDetails, { route: ROUTES.LIST_DETAILS, params: { vellomiId: 5 } })
  const entry = { type: 'artist', id: 7, display_title: 'The Perennials' }
  await act(() => answer(200, { list: { name: 'Live', items: [entry, entry] } }))
  expect(screen.getAllByText('The Perennials')).toHaveLength(2)
})
