import { ApolloLink } from '@apollo/client'
import { act, screen } from '@testing-library/react-native'
import { of } from 'rxjs'
import { renderScreen } from '@/components/testing/renderScreen'
import { ROUTES } from '@/constants/routes'
import { graphqlClient } from '@/core/graphqlClient'
import { tellChanged } from '@/state/changes'
import { recentlyViewed } from '@/state/saveRecentlyViewed'
import { answer, requests } from '@/state/testServer'
import { SearchReleaseAlbum } from './SearchReleaseAlbum'

jest.mock('@/platform/outside')
jest.mock('@/core/restClient', () => jest.requireActual('@/state/testServer').restClient)

const path = '/releases/7'

/** Answers the newest request for the release. */
async function answerRelease(status: number) {
  const asked = requests.findLast(({ call }) => call === `GET ${path}`)
  await act(() => answer(status, { id: 7, title: 'Tide', community: { rating: { count: 2 } } }, asked))
}

test('a release that is read again after a write is no new visit, and stays when it is refused', async () => {
  graphqlClient.setLink(new ApolloLink(() => of({ data: { release: null } })))
  await renderScreen(SearchReleaseAlbum, {
    route: ROUTES.SEARCH_RELEASE_ALBUM,
    params: { resource_url: path, release_id: 7 },
  })
  // A write may end before the page has its release.
  await act(async () => tellChanged(['wants']))
  await answerRelease(200)
  await answerRelease(200)
  await act(async () => tellChanged(['copies']))
  await answerRelease(404)
  screen.getByText('Version of Tide')
  expect(recentlyViewed.read()).toHaveLength(1)
})
