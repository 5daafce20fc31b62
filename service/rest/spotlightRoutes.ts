import { HttpError, ok } from '../http/route.ts'
import type { Request, Route } from '../http/route.ts'
import { artistsSort, cover } from './records.ts'

export const spotlightRoutes: Route[] = [['GET', '/blog/release_spotlights', showSpotlight]]

/** One of the carousels of the home screen. */
function showSpotlight(request: Request) {
  const { world, query } = request
  const number = query.get('carousel') || '1'
  const spotlight = world.spotlights.find(({ id }) => String(id) === number)
  if (!spotlight) throw new HttpError(404, `There is no carousel "${number}".`)
  return ok({
    spotlights: {
      title: spotlight.title,
      releases: spotlight.releaseIds.flatMap((id) => {
        const release = world.releases.get(id)
        if (!release) return []
        return [
          {
            id,
            title: release.title,
            artist_name: artistsSort(request, release),
            featured_media_url: cover(request, release.images),
          },
        ]
      }),
    },
  })
}
