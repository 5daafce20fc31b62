import { act, fireEvent, screen } from '@testing-library/react-native'
import { goBack, openScreen } from '@/components/routing/navigate'
import { renderScreen } from '@/components/testing/renderScreen'
import { ROUTES } from '@/constants/routes'
import * as authPromotion from '@/core/authPromotion'
import { addFriend } from '@/state/actions/community'
import { tellChanged } from '@/state/changes'
import { store } from '@/state/store'
import { answer, requests } from '@/state/testServer'
import { PublicProfile } from './PublicProfile'

jest.mock('@/platform/outside')
jest.mock('@/core/restClient', () => jest.requireActual('@/state/testServer').restClient)

const open = (userName: string) =>
  renderScreen(PublicProfile, { route: ROUTES.PUBLIC_PROFILE, params: { userName } })
const reply = (profile: Record<string, unknown>) => act(() => answer(200, profile))
const nameInStore = () => store.getState().getPublicProfile.getUserPublicProfileSuccess.username

test('the store holds the user of the profile in front, also on the way back', async () => {
  await open('Ada')
  await reply({ username: 'ada' })
  await act(async () => openScreen(ROUTES.PUBLIC_PROFILE, { userName: 'bob' }))
  expect(nameInStore()).toBeUndefined()
  await reply({ username: 'bob' })
  expect(nameInStore()).toBe('bob')
  await act(async () => goBack())
  expect(nameInStore()).toBe('ada')
})

test('a closed account says so, and offers no retry', async () => {
  await open('ada')
  // Not the service's own answer, but the error page of a proxy.
  await act(() => answer(404, '<html></html>'))
  await act(async () => fireEvent.press(screen.getByText('Retry')))
  await act(() => answer(404, { message: 'User does not exist.' }))
  expect(screen.getByText('User does not exist.')).toBeTruthy()
  expect(screen.queryByText('Retry')).toBeNull()
})

test('a home page that is no web address cannot be opened', async () => {
  await open('ada')
  await reply({
    username: 'ada',
    home_page: 'javascript:alert(1)',
    name: null,
    registered: null,
    profile_html: null,
  })
  expect(screen.getByText('javascript:alert(1)')).toBeTruthy()
  expect(screen.queryByRole('link')).toBeNull()
})

test('signed out, the friend button offers sign-in and sends nothing', async () => {
  const offer = jest.spyOn(authPromotion, 'openAuthPromotionModal').mockImplementation()
  await open('ada')
  await reply({ username: 'ada' })
  const sent = requests.length
  await act(async () => fireEvent.press(screen.getByText('Add to friends')))
  expect(offer).toHaveBeenCalled()
  expect(requests).toHaveLength(sent)
})

test('a profile that is opened while its user is still being added shows a friend in the end', async () => {
  await open('ada')
  await reply({ username: 'ada' })
  // As from an earlier visit.
  void store.dispatch(addFriend({ userName: 'me', friendName: 'ada' }))
  await act(() => answer(201))
  await reply({ username: 'ada', is_friend: true })
  screen.getByText('Remove from friends')
})

test('a profile shows anew what is for sale, also if that is as many copies as before', async () => {
  requests.length = 0
  await open('ada')
  const copies = (formatted: string) => ({
    listings: [{ id: 1, release: { id: 2, title: 'Blue' }, original_price: { formatted } }],
  })
  await reply({ username: 'ada', num_for_sale: 1 })
  await reply(copies('€22.00'))
  await act(async () => tellChanged(['market']))
  await reply(copies('€61.25'))
  screen.getByText('€61.25')
})

test('a change of a friendship can be taken back before its reply has come', async () => {
  await renderScreen(PublicProfile, { route: ROUTES.PUBLIC_PROFILE, params: { userName: 'ada' }, user: 'me' })
  await reply({ username: 'ada', is_friend: true })
  const clock = jest.spyOn(performance, 'now')
  const press = async (label: string) => {
    // Not a double tap.
    clock.mockReturnValue(performance.now() + 600)
    await act(async () => fireEvent.press(screen.getByText(label)))
  }
  requests.length = 0
  await press('Remove from friends')
  await press('Add to friends')
  // Both are refused.
  await act(() => answer(422))
  await act(() => answer(422))
  screen.getByText('Remove from friends')
  clock.mockRestore()
})
