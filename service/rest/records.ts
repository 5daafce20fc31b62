import type { Request } from '../http/route.ts'
import { pictureUrl } from '../pictures/pictureUrl.ts'
import { countBy } from '../world/countBy.ts'
import { standing } from '../world/market.ts'
import { markupToHtml, markupToPlain } from '../world/markup.ts'
import { convert, formatMoney } from '../world/prices.ts'
import { artistText, copiesForSale, formatText, lowestPrice, mainLabel } from '../world/releases.ts'
import type { ArtistCredit, Format, Master, Money, Picture, Release, User, Video } from '../world/types.ts'

// Records as REST replies contain them. Each function needs the request for its origin, world and user.

export const restUrl = ({ origin }: Request, path: string) => `${origin}/v3${path}`

/** The page of the web site: "/release/123-Name". */
export const webUrl = ({ origin }: Request, kind: string, id: number, name: string) =>
  `${origin}/${kind}/${id}-${encodeURIComponent(name.replace(/\s+/g, '-'))}`

/** A price, also converted to the current user's currency if that is another one. */
export function priceRecord({ user }: Request, price: Money) {
  const own = convert(price, user?.currency ?? 'USD')
  return {
    value: price.amount,
    currency: price.currency,
    curr_abbr: price.currency,
    formatted: formatMoney(price),
    ...(own.currency !== price.currency && {
      converted: { value: own.amount, curr_abbr: own.currency, formatted: formatMoney(own) },
    }),
  }
}

export const imageRecord = ({ origin }: Request, picture: Picture) => ({
  type: picture.number === 0 ? 'primary' : 'secondary',
  uri: pictureUrl(origin, picture),
  resource_url: pictureUrl(origin, picture),
  uri150: pictureUrl(origin, picture, 'thumb'),
  width: picture.width,
  height: picture.height,
})

export const thumbnail = ({ origin }: Request, [picture]: Picture[]) =>
  picture ? pictureUrl(origin, picture, 'thumb') : ''

export const cover = ({ origin }: Request, [picture]: Picture[]) =>
  picture ? pictureUrl(origin, picture) : ''

export const notesRecord = ({ world, origin }: Request, text: string) => ({
  notes: markupToPlain(world, text),
  notes_html: markupToHtml(world, text, origin),
})

export function creditRecord(request: Request, credit: ArtistCredit) {
  const artist = request.world.artists.get(credit.artistId)
  return {
    id: credit.artistId,
    name: artist?.name ?? 'Unknown Artist',
    anv: credit.nameVariation,
    join: credit.join,
    role: credit.role,
    tracks: credit.tracks,
    resource_url: restUrl(request, `/artists/${credit.artistId}`),
    thumbnail_url: thumbnail(request, artist?.images ?? []),
  }
}

export const formatRecord = ({ name, quantity, text, descriptions }: Format) => ({
  name,
  qty: String(quantity),
  text,
  descriptions,
})

export const labelRecords = (request: Request, release: Release, isLabel = true) =>
  release.labels
    .filter(({ role }) => (role === 'LABEL') === isLabel)
    .map(({ labelId, catalogNumber, role }) => ({
      id: labelId,
      name: request.world.labels.get(labelId)?.name ?? '',
      catno: catalogNumber,
      entity_type_name: role
        .toLowerCase()
        .replace(
          /(^|_)(\w)/g,
          (_match, gap: string, letter: string) => (gap ? ' ' : '') + letter.toUpperCase(),
        ),
      resource_url: restUrl(request, `/labels/${labelId}`),
    }))

export const videoRecord = ({ youtubeId, title, description, duration }: Video) => ({
  uri: `https://www.youtube.com/watch?v=${youtubeId}`,
  title,
  description,
  duration,
  embed: true,
})

/** Copies by release, counted once for each request: a collection can hold 100,000. */
const copyCounts = new WeakMap<Request, Map<number, number>>()

function countCopies(request: Request) {
  const known = copyCounts.get(request)
  if (known) return known
  const counts = countBy(request.user?.copies.values() ?? [], ({ releaseId }) => [releaseId])
  copyCounts.set(request, counts)
  return counts
}

/** How often the current user has these releases in the collection and the wantlist. */
export function ownCounts(request: Request, releaseIds: Iterable<number>) {
  const total = { in_collection: 0, in_wantlist: 0 }
  if (!request.user) return total
  const copies = countCopies(request)
  for (const id of releaseIds) {
    total.in_collection += copies.get(id) ?? 0
    if (request.user.wants.has(id)) total.in_wantlist++
  }
  return total
}

export const releaseStats = (request: Request, release: Release) => ({
  community: { in_collection: release.have, in_wantlist: release.want },
  user: ownCounts(request, [release.id]),
})

/** What lists of copies and wants tell of a release. */
export const basicInformation = (request: Request, release: Release) => ({
  id: release.id,
  master_id: release.masterId ?? 0,
  master_url: release.masterId === null ? null : restUrl(request, `/masters/${release.masterId}`),
  resource_url: restUrl(request, `/releases/${release.id}`),
  title: release.title,
  year: release.year,
  country: release.country,
  thumb: thumbnail(request, release.images),
  cover_image: cover(request, release.images),
  artists: release.artists.map((credit) => creditRecord(request, credit)),
  labels: labelRecords(request, release),
  formats: release.formats.map(formatRecord),
  genres: release.genres,
  styles: release.styles,
})

export function marketRecord(request: Request, releaseIds: number[]) {
  const prices = releaseIds.flatMap((id) => lowestPrice(request.world, id) ?? [])
  const own = prices.map((price) => convert(price, request.user?.currency ?? 'USD').amount)
  return {
    num_for_sale: releaseIds.reduce((count, id) => count + copiesForSale(request.world, id), 0),
    lowest_price: own.length > 0 ? Math.min(...own) : null,
  }
}

/** What a marketplace listing, an offer or an order tells of its release. */
export function listedRelease(request: Request, release: Release) {
  const label = mainLabel(request.world, release)
  const artist = artistText(request.world, release.artists)
  return {
    id: release.id,
    title: release.title,
    artist,
    format: formatText(release.formats),
    year: release.year,
    label: label.name,
    catalog_number: label.catalogNumber,
    thumbnail: thumbnail(request, release.images),
    images: release.images.map((picture) => imageRecord(request, picture)),
    resource_url: restUrl(request, `/releases/${release.id}`),
    description: `${artist} - ${release.title} (${formatText(release.formats)})`,
  }
}

export const artistsSort = ({ world }: Request, { artists }: Release | Master) => artistText(world, artists)

/** The short form of a user, in replies that are about something else. */
export function userSummary(request: Request, user: User, role: 'buyer' | 'seller' = 'seller') {
  const { percent, stars, total } = standing(request.world, user.username, role)
  return {
    id: user.id,
    uid: user.id,
    username: user.username,
    avatar_url: pictureUrl(request.origin, user.avatar, 'thumb'),
    resource_url: restUrl(request, `/users/${user.username}`),
    stats: { rating: percent.toFixed(1), stars, total },
  }
}
