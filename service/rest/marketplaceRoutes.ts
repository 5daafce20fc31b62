import { HttpError, ok } from '../http/route.ts'
import type { Request, Route } from '../http/route.ts'
import { countBy } from '../world/countBy.ts'
import { gradeTexts } from '../world/market.ts'
import { convert } from '../world/prices.ts'
import { artistText, listingsOf, mainLabel, searchable, searchText } from '../world/releases.ts'
import { salesOf } from '../world/sales.ts'
import type { Sale } from '../world/sales.ts'
import type { Condition, Listing, Release, User } from '../world/types.ts'
import { namedRelease, signedIn } from './access.ts'
import { countWantedBySeller, listingParts, marketplaceItem, shipsFrom } from './marketRecords.ts'
import { paged, sorted } from './paging.ts'
import { priceRecord } from './records.ts'

export const marketplaceRoutes: Route[] = [
  ['GET', '/marketplace/search', (request) => search(request, releasesAskedFor(request))],
  ['GET', '/marketplace/history/:id', showSales],
  [
    'GET',
    '/marketplace/mywants',
    (request) => {
      const user = signedIn(request)
      return search(request, user.wants.keys(), ({ seller }) => seller !== user)
    },
  ],
]

type Copy = { listing: Listing; release: Release; seller: User }

type Facet = { id: string; title: string; valuesOf: (copy: Copy) => string[] }

const facets: Facet[] = [
  { id: 'm_format', title: 'Format', valuesOf: ({ release }) => release.formats.map(({ name }) => name) },
  {
    id: 'm_format_html',
    title: 'Format Description',
    valuesOf: ({ release }) => release.formats.flatMap(({ descriptions }) => descriptions),
  },
  { id: 'currency', title: 'Currency', valuesOf: ({ listing }) => [listing.price.currency] },
  { id: 'ships_from', title: 'Ships From', valuesOf: ({ seller }) => [shipsFrom(seller)] },
  {
    id: 'condition',
    title: 'Media Condition',
    valuesOf: ({ listing }) => [gradeTexts[listing.mediaCondition]],
  },
  {
    id: 'sleeve_condition',
    title: 'Sleeve Condition',
    valuesOf: ({ listing }) => [gradeTexts[listing.sleeveCondition]],
  },
  { id: 'm_genre', title: 'Genre', valuesOf: ({ release }) => release.genres },
  { id: 'm_style', title: 'Style', valuesOf: ({ release }) => release.styles },
  { id: 'year', title: 'Year', valuesOf: ({ release }) => [release.year ? String(release.year) : '--'] },
  { id: 'country', title: 'Country', valuesOf: ({ release }) => [release.country] },
  {
    id: 'allow_offers',
    title: 'Allows Offers',
    valuesOf: ({ listing }) => [listing.allowOffers ? 'Yes' : 'No'],
  },
]

function numberOf({ query }: Request, key: string): number | null {
  const text = query.get(key)
  if (!text) return null
  if (!/^\d{1,15}$/.test(text)) throw new HttpError(400, `${key} must be a number.`)
  return Number(text)
}

/** The releases of the entity that the query names; all releases when it names none. */
function releasesAskedFor(request: Request): Iterable<number> {
  const { world } = request
  const release = numberOf(request, 'release_id')
  if (release !== null) return [release]
  const master = numberOf(request, 'master_id')
  if (master !== null) return world.masters.get(master)?.releaseIds ?? []
  const label = numberOf(request, 'm_label_id')
  if (label !== null) return world.index.releasesByLabel.get(label) ?? []
  const artist = numberOf(request, 'm_artist_id')
  if (artist !== null) return world.index.releasesByArtist.get(artist) ?? []
  return world.releases.keys()
}

const grades = Object.keys(gradeTexts)
const rank = (grade: Condition) => grades.length - grades.indexOf(grade)

function search(request: Request, releaseIds: Iterable<number>, fits: (copy: Copy) => boolean = () => true) {
  const { world, query } = request
  const sellerId = numberOf(request, 'seller_uid')
  const words = searchable(query.get('q') ?? '')
    .split(/\s+/)
    .filter(Boolean)
  const copies: Copy[] = []
  for (const id of releaseIds) {
    for (const listing of listingsOf(world, id)) {
      const parts = listingParts(request, listing)
      if (!parts || !fits(parts) || (sellerId !== null && parts.seller.id !== sellerId)) continue
      if (words.every((word) => searchText(world, parts.release).includes(word))) copies.push(parts)
    }
  }
  const found = copies.filter((copy) =>
    facets.every(({ id, valuesOf }) => {
      const wanted = query.getAll(id).filter(Boolean)
      return wanted.length === 0 || valuesOf(copy).some((value) => wanted.includes(value))
    }),
  )

  const ordered = sorted<Copy>(
    request,
    found,
    {
      posted: ({ listing }) => Date.parse(listing.posted),
      price: ({ listing }) => convert(listing.price, 'USD').amount,
      condition: ({ listing }) => rank(listing.mediaCondition),
      artist: ({ release }) => artistText(world, release.artists),
      title: ({ release }) => release.title,
      label: ({ release }) => mainLabel(world, release).name,
      seller: ({ seller }) => seller.username,
    },
    'posted',
    'desc',
  )
  const wanted = countWantedBySeller(request)
  const { pagination, records } = paged(request, ordered, ({ listing, release, seller }) =>
    marketplaceItem(request, listing, release, seller, wanted),
  )
  return ok({ pagination, items: records, filter_facets: countFacets(request, found) })
}

const VALUES_PER_FACET = 50

function countFacets(request: Request, copies: Copy[]) {
  const limit = numberOf(request, 'facet_limit') ?? VALUES_PER_FACET
  return facets.flatMap(({ id, title, valuesOf }) => {
    const applied = request.query.getAll(id)
    const values = [...countBy(copies, valuesOf)]
      .sort((a, b) => b[1] - a[1])
      .slice(0, limit)
      .map(([value, count]) => ({
        title: value,
        value: encodeURIComponent(value),
        count,
        selected: applied.includes(value),
      }))
    return values.length > 0 ? [{ id, title, allows_multiple_values: false, values }] : []
  })
}

/** What a release went for, with the lowest, median and highest price. */
function showSales(request: Request) {
  const sales = salesOf(request.world, namedRelease(request))
  const byPrice = sales.toSorted((a, b) => convert(a.price, 'USD').amount - convert(b.price, 'USD').amount)
  // The statistics are in the user's currency, like the release's lowest price, which is shown with their symbol.
  const currency = request.user?.currency ?? 'USD'
  const price = (sale: Sale | undefined) =>
    sale ? priceRecord(request, convert(sale.price, currency)) : null
  return ok({
    last_sale_date: sales[0]?.created ?? null,
    min: price(byPrice[0]),
    median: price(byPrice[Math.floor((byPrice.length - 1) / 2)]),
    max: price(byPrice.at(-1)),
    sales: sales.slice(0, numberOf(request, 'limit') ?? 50).map((sale) => ({
      created: sale.created,
      price: priceRecord(request, sale.price),
      condition: gradeTexts[sale.mediaCondition],
      sleeve_condition: gradeTexts[sale.sleeveCondition],
      comments: sale.comments,
    })),
  })
}
