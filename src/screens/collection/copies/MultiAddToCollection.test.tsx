import { NavigationContainer } from '@react-navigation/native'
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Provider } from 'react-redux'
import { getUserPurchaseDetailSuccess } from '@/state/actions/steps'
import { store } from '@/state/store'
import { answer, requests } from '@/state/testServer'
import { ThemeProvider } from '@/theme/ThemeProvider'
import { MultiAddToCollection } from './MultiAddToCollection'

jest.mock('@/platform/outside')
jest.mock('@/core/restClient', () => jest.requireActual('@/state/testServer').restClient)
jest.mock('react-native-keyboard-controller', () =>
  jest.requireActual('react-native-keyboard-controller/jest'),
)
jest.mock(
  'react-native-safe-area-context',
  () => jest.requireActual('react-native-safe-area-context/jest/mock').default,
)
jest.mock('@/components/hooks/useSignedInName', () => ({ useSignedInName: () => 'ann' }))
jest.mock('@/mirror/singleItemHooks', () => ({
  useSingleCollectionItemByDate: () => async () => true,
  storedCopiesOf: () => [],
}))

const mockClose = jest.fn()
const mockHandleSuccess = jest.fn()
jest.mock('@/components/routing/useCloseScreen', () => ({ useCloseScreen: () => mockClose }))
jest.mock('@/components/routing/navigate', () => ({
  useRouteParams: () => ({ handleSuccess: mockHandleSuccess }),
}))

const open = () => requests.map(({ call }) => call)

/** Answers the open request whose address ends like this. */
const reply = (end: string, status: number, data?: unknown) =>
  act(async () => {
    await answer(
      status,
      data,
      requests.find(({ call }) => call.endsWith(end)),
    )
  })

async function showForm(id: number) {
  await reply(`/releases/${id}`, 200, { id, title: `Record ${id}`, formats: null, labels: null })
  await reply('/fields', 200, { fields: [{ id: 9, name: 'Shelf', type: 'dropdown', options: null }] })
  await reply('/folders', 200, { folders: [] })
}

const item = { description: '', condition: '', sleeve_condition: '', price: { value: 1, formatted: '$1' } }

test('adds each item once, none before its form is shown, and can skip one that is gone', async () => {
  const items = [6, 7, 8].map((release_id) => ({ ...item, release_id }))
  store.dispatch(getUserPurchaseDetailSuccess({ id: 1, items }))
  render(
    <Provider store={store}>
      <ThemeProvider>
        <NavigationContainer>
          <MultiAddToCollection />
        </NavigationContainer>
      </ThemeProvider>
    </Provider>,
  )
  await reply('/releases/6', 404, { message: 'Release not found.' })
  fireEvent.press(screen.getByRole('button', { name: 'Skip this item' }))
  await showForm(7)
  const save = screen.getByRole('button', { name: 'Save (2 of 3)' })
  fireEvent.press(save)
  fireEvent.press(save)
  expect(open()).toEqual(['POST /users/ann/collection/folders/1/releases/7'])
  await reply('/releases/7', 201)
  await reply('/releases/7', 200, { releases: [] })
  await reply('/releases/7', 200, { releases: [] })

  expect(open()).toEqual(['GET /releases/8'])
  expect(screen.queryByText('Record 7')).toBeNull()
  expect(screen.queryByRole('button', { name: /Save/ })).toBeNull()
  await reply('/releases/8', 500)
  fireEvent.press(screen.getByRole('button', { name: 'Retry' }))
  await reply('/releases/8', 200, { id: 8, title: 'Record 8' })
  await reply('/fields', 500)
  await reply('/folders', 200, { folders: [] })
  expect(screen.getByRole('button', { name: 'Save (3 of 3)' })).toBeDisabled()
  fireEvent.press(screen.getByRole('button', { name: 'Retry' }))
  await reply('/fields', 200, { fields: [] })
  fireEvent.press(screen.getByRole('button', { name: 'Save (3 of 3)' }))
  await reply('/releases/8', 422, { message: 'No.' })
  expect(mockClose).not.toHaveBeenCalled()

  fireEvent.press(screen.getByRole('button', { name: 'Save (3 of 3)' }))
  await reply('/releases/8', 201)
  await reply('/releases/8', 200, {
    releases: [{ instance_id: 1, date_added: '2026-01-01', basic_information: {} }],
  })
  expect(mockClose).toHaveBeenCalledTimes(1)
  expect(mockHandleSuccess).toHaveBeenCalledTimes(1)
})
