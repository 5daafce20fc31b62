import { act, fireEvent, screen } from '@testing-library/react-native'
import { renderScreen, shownRoute } from '@/components/testing/renderScreen'
import { updateUserProfile } from '@/state/actions/account'
import { store } from '@/state/store'
import { answer, requests } from '@/state/testServer'
import { EditProfile } from './EditProfile'

jest.mock('@/platform/outside')
jest.mock('@/core/restClient', () => jest.requireActual('@/state/testServer').restClient)

const held = { username: 'ann', name: 'Ann', profile: 'Mostly dub.', location: 'Hull', home_page: '' }
const shown = (label: string) => screen.getByLabelText(label).props['value']
const type = (label: string, text: string) => fireEvent.changeText(screen.getByLabelText(label), text)
const update = () => act(async () => fireEvent.press(screen.getByRole('button', { name: /^Update profile/ })))

beforeEach(() => void (requests.length = 0))

test('a field follows what was changed elsewhere until it is typed into, and only what was typed is sent', async () => {
  await renderScreen(EditProfile, { user: 'ann', prepare: () => store.dispatch(updateUserProfile(held)) })
  type('Location', 'Leeds')
  await act(() => answer(200, { ...held, profile: 'Only dub.', location: 'York' }))
  expect([shown('Description'), shown('Location')]).toEqual(['Only dub.', 'Leeds'])

  type('Link', 'no address')
  await update()
  screen.getByText(/^Must be either/)
  type('Link', '')
  await update()
  expect(requests).toMatchObject([{ call: 'POST /users/ann', body: { userName: 'ann', location: 'Leeds' } }])
  expect(requests[0]?.body).not.toHaveProperty('profile')
  await act(() => answer(200, {}))
  expect(shownRoute()?.name).toBe('Beneath')
})

test.each([
  ['before the answer', 'Only dub.'],
  ['after it and some more typing', 'Only dub, and ska.'],
])('a refused text is still there when its page, which was left %s, is opened again', async (_, text) => {
  const page = { user: 'ann', prepare: () => store.dispatch(updateUserProfile(held)) }
  await renderScreen(EditProfile, page)
  await act(() => answer(200, held))
  type('Description', 'Only dub.')
  await update()
  if (text === 'Only dub.') screen.unmount()
  await act(() => answer(422, { message: 'No.' }))
  if (text !== 'Only dub.') type('Description', text)
  screen.unmount()

  await renderScreen(EditProfile, page)
  expect([shown('Description'), shown('Location')]).toEqual([text, 'Hull'])
})
