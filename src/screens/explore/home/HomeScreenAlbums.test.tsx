import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native'
import axios from 'axios'
import * as navigate from '@/components/routing/navigate'
import { clearStorage, setItem } from '@/core/storage'
import { answer } from '@/state/testServer'
import { ThemeProvider } from '@/theme/ThemeProvider'
import { HomeScreenAlbums } from './HomeScreenAlbums'

jest.mock('@/platform/outside')
jest.mock('react-native-worklets', () => jest.requireActual('react-native-worklets/src/mock'))
jest.mock('@/core/restClient', () => jest.requireActual('@/state/testServer').restClient)

const spotlight = (title: string, ...titles: string[]) => ({
  spotlights: { title, releases: titles.map((album, index) => ({ id: index + 1, title: album })) },
})

beforeEach(clearStorage)

test('each section loads by itself; a failed or empty one leaves no placeholder', async () => {
  jest
    .spyOn(axios, 'get')
    .mockResolvedValue({ data: [{ title: { rendered: 'Dub &amp; <i>bass</i>' }, link: 'a' }] })
  const openScreen = jest.spyOn(navigate, 'openScreen').mockImplementation()
  render(<HomeScreenAlbums />, { wrapper: ThemeProvider })
  const placeholders = () => screen.queryAllByTestId('home-carousel-skeleton').length
  await waitFor(() => expect(placeholders()).toBe(3))

  await act(() => answer(500))
  await act(() => answer(200, spotlight('Nothing here')))
  expect(placeholders()).toBe(1)
  await act(() => answer(200, spotlight('Late  night', 'Blue', 'Green')))
  expect(placeholders()).toBe(0)
  expect(screen.queryByText('Nothing here')).toBeNull()
  expect(await screen.findByText('Dub &')).toBeOnTheScreen()

  expect(screen.getByTestId('discover-carousel-late-night')).toBeOnTheScreen()
  fireEvent.press(screen.getByText('Green'))
  expect(openScreen).toHaveBeenCalledWith('SEARCH_RELEASE_ALBUM', {
    resource_url: '/releases/2',
    release_id: 2,
  })
})

test('stored values in an outdated format are replaced by fresh ones', async () => {
  jest.spyOn(axios, 'get').mockResolvedValue({ data: [] })
  jest.spyOn(console, 'error').mockImplementation()
  for (const carousel of [1, 2, 3])
    void setItem(`home:spotlight:${carousel}`, carousel === 1 ? { albums: ['Blue'] } : { releases: [null] })
  render(<HomeScreenAlbums />, { wrapper: ThemeProvider })
  for (const title of ['One', 'Two', 'Three']) await act(() => answer(200, spotlight(title, 'Green')))
  await waitFor(() => expect(screen.getAllByText('Green')).toHaveLength(3))
})
