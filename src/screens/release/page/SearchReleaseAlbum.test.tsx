import { ApolloLink } from '@apollo/client'
import { act, cleanup, screen } from '@testing-library/react-native'
import { NEVER, of, throwError } from 'rxjs'
import { renderScreen, shownRoute } from '@/components/testing/renderScreen'
import { ROUTES } from '@/constants/routes'
import { graphqlClient } from '@/core/graphqlClient'
import { tellChanged } from '@/state/changes'
import { recentlyViewed } from '@/state/saveRecentlyViewed'
import { answer, requests } from '@/state/testServer'
import { SearchReleaseAlbum } from './SearchReleaseAlbum'

jest.mock('@/platform/outside')
jest.mock('@/core/restClient', () => jest.requireActual('@/state/testServer').restClient)

const open = (id: number, user?: string) =>
  renderScreen(SearchReleaseAlbum, {
    user,
    route: ROUTES.SEARCH_RELEASE_ALBUM,
    params: { resource_url: `/releases/${id}`, release_id: id },
  })

/** Answers the newest request for the release. */
async function answerRelease(id: number, status: number) {
  const asked = requests.findLast(({ call }) => call === `GET /releases/${id}`)
  await act(() => answer(status, { id, title: 'Tide', community: { rating: { count: 2 } } }, asked))
}

test('a reload after a write also updates the ratings, records no new visit, and keeps the release when it fails', async () => {
  let ratings = 0
  graphqlClient.setLink(
    new ApolloLink(({ operationName }) => {
      if (operationName !== 'ReleaseReviewQuery') return NEVER
      ratings += 1
      const release = { title: 'Tide', isOffensive: false, reviews: null }
      return of({ data: { release: { ...release, ratings: { totalCount: ratings, averageRating: 4 } } } })
    }),
  )
  await open(7)
  // A write may end before the page has its release.
  await act(async () => tellChanged(['wants']))
  await answerRelease(7, 200)
  await answerRelease(7, 200)
  await act(async () => tellChanged(['copies']))
  await answerRelease(7, 404)
  screen.getByText('Version of Tide')
  screen.getByText('2 ratings • 0 reviews')
  expect(recentlyViewed.read()).toHaveLength(1)
})

test('each visit of a release tells how many copies are for sale by then, or else the last known number', async () => {
  let copiesForSale = 0
  graphqlClient.setLink(
    new ApolloLink(({ operationName }) => {
      if (operationName !== 'SearchReleaseQuery') return NEVER
      copiesForSale += 1
      if (copiesForSale > 2) return throwError(() => new Error('No connection'))
      const texts = { id: 'UmVsZWFzZTo4', country: '', title: 'Tide', released: '', siteUrl: '' }
      return of({
        data: { release: { ...texts, vellomiId: 8, copiesForSale, lowestPrice: null, inWantlist: null } },
      })
    }),
  )
  for (const line of ['1 copy for sale', '2 copies for sale', '2 copies for sale']) {
    // Not the release of the test before, whose unanswered queries may still be under way.
    await open(8)
    await answerRelease(8, 200)
    screen.getByText(line)
    cleanup()
  }
  expect(copiesForSale).toBe(3)
})

test('a release that can be loaded after all replaces the message that there is none', async () => {
  graphqlClient.setLink(new ApolloLink(() => NEVER))
  await open(7)
  await answerRelease(7, 404)
  screen.getByText('Record Scratch.')
  await act(async () => tellChanged(['copies']))
  await answerRelease(7, 200)
  expect(screen.queryByText('Record Scratch.')).toBeNull()
  screen.getByText('Version of Tide')
  expect(shownRoute()?.name).toBe(ROUTES.SEARCH_RELEASE_ALBUM)
})

test('after a failed reload the copies for sale stay below the error, but "No copies" does not', async () => {
  graphqlClient.setLink(new ApolloLink(() => NEVER))
  await open(7, 'ann')
  await answerRelease(7, 200)
  const answerCopies = (status: number, ...items: unknown[]) => {
    const asked = requests.findLast(({ call }) => call.startsWith('GET /marketplace/search'))
    return act(() => answer(status, { items }, asked))
  }
  const failAgain = async () => {
    await act(async () => tellChanged(['market']))
    await answerCopies(0)
    screen.getByText('The copies for sale could not be loaded.')
  }
  await answerCopies(200)
  screen.getByText('No copies available.')
  await failAgain()
  expect(screen.queryByText('No copies available.')).toBeNull()

  await act(async () => tellChanged(['market']))
  await answerCopies(200, { id: 1, title: 'Ann - Tide' })
  await failAgain()
  screen.getByText('See all for sale')
})
