import { HttpError, ok } from '../http/route.ts'
import type { Request, Route } from '../http/route.ts'
import { pictureUrl } from '../pictures/pictureUrl.ts'
import { namedMaster, releaseSortKeys } from '../rest/databaseRoutes.ts'
import { sorted } from '../rest/paging.ts'
import { countBy } from '../world/countBy.ts'
import { mainLabel, searchable, searchText } from '../world/releases.ts'
import type { Release, World } from '../world/types.ts'
import { articlePage } from './articlePage.ts'
import { orderPages } from './orderPages.ts'

/** What the app loads or opens from the web site and from the company's blog, Vorp. */
export const websiteRoutes: Route[] = [
  ...orderPages,
  ['GET', '/master/:id/as_json', listVersionIds],
  ['GET', '/vorp/wp-json/wp/v2/posts', listPosts],
  ['GET', '/vorp/:id', showArticle],
]

const facets: Record<string, (world: World, release: Release) => string[]> = {
  year: (_world, { year }) => [String(year)],
  format: (_world, { formats }) => formats.flatMap(({ name, descriptions }) => [name, ...descriptions]),
  label: (world, release) => [mainLabel(world, release).name],
  country: (_world, { country }) => [country],
}

/** The ids of a master's versions, filtered by a text and by facets, with the facets that are available. */
function listVersionIds(request: Request) {
  const { world, query } = request
  const words = searchable(query.get('query') ?? '')
    .split(/\s+/)
    .filter(Boolean)
  const versions = namedMaster(request)
    .releaseIds.flatMap((id) => world.releases.get(id) ?? [])
    .filter((release) => words.every((word) => searchText(world, release).includes(word)))
    .filter((release) =>
      Object.entries(facets).every(([name, valuesOf]) => {
        const wanted = query.getAll(name)
        return wanted.length === 0 || valuesOf(world, release).some((value) => wanted.includes(value))
      }),
    )
  const buckets = Object.entries(facets).map(([name, valuesOf]) => {
    const counts = countBy(versions, (release) => valuesOf(world, release))
    const byCount = [...counts].sort((a, b) => b[1] - a[1])
    return [name, byCount.map(([value, count]) => ({ key: value, doc_count: count, name: value }))]
  })
  return ok({
    results: sorted(request, versions, releaseSortKeys(request), 'year').map(({ id }) => ({ id })),
    aggregations: { facets: Object.fromEntries(buckets) },
  })
}

function listPosts({ world, query, origin }: Request) {
  const count = Number(query.get('per_page') ?? 10)
  if (!Number.isInteger(count) || count < 1 || count > 100) throw new HttpError(400, 'per_page is 1 to 100.')
  const fields = query.get('_fields')?.split(',')
  return ok(
    world.blog.slice(0, count).map((post) => {
      const record = {
        id: post.id,
        date: post.published,
        title: { rendered: post.title },
        link: `${origin}/vorp/${post.id}`,
        featured_media: post.id,
        vellomi_featured_image_url: pictureUrl(origin, post.picture),
      }
      if (!fields) return record
      return Object.fromEntries(Object.entries(record).filter(([name]) => fields.includes(name)))
    }),
  )
}

function showArticle({ world, params, origin }: Request) {
  const post = world.blog.find(({ id }) => String(id) === params['id'])
  if (!post) throw new HttpError(404, 'There is no such article.')
  return { body: articlePage(post, origin), headers: { 'Content-Type': 'text/html; charset=utf-8' } }
}
