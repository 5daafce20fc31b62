import type { Currency, StreamingServiceName } from '../../src/core/graphql/generated/schema.ts'
import { pictureUrl } from '../pictures/pictureUrl.ts'
import type { PictureSize } from '../pictures/pictureUrl.ts'
import { reviewsOf } from '../world/community.ts'
import { convert } from '../world/prices.ts'
import { copiesForSale, creditName, lowestPrice, salesStats } from '../world/releases.ts'
import type {
  ArtistCredit,
  Format,
  Genre,
  Master,
  Money,
  Picture,
  Rating,
  Release,
  ReleaseLabel,
  Style,
  User,
  World,
} from '../world/types.ts'
import { copiesPage } from './collections.ts'
import { listsWith } from './community.ts'
import { page } from './page.ts'
import type { PageArguments } from './page.ts'
import type { Context, Resolvers } from './resolvers.ts'

type First = { first?: number | null }

export const releaseFields: Resolvers<Release & { ratedBy?: User }> = {
  id: ({ id }) => `Release:${id}`,
  vellomiId: ({ id }) => id,
  siteUrl: (release) => sitePath('release', release),
  isOffensive: ({ offensive }) => offensive,
  primaryArtists: ({ artists }) => artists,
  images: ({ images }, { first }: First) => ({
    totalCount: images.length,
    edges: images.slice(0, first ?? images.length).map((node) => ({ node })),
  }),
  masterRelease: ({ masterId }, _, { world }) => masterId && world.masters.get(masterId),
  recommendations: (release, { first }: First, { world }) => {
    const releases = recommended(world, release)
    return { totalCount: releases.length, edges: releases.slice(0, first ?? 10).map((node) => ({ node })) }
  },
  rating: ({ id, ratedBy }, _, { viewer }) => {
    const value = (ratedBy ?? viewer)?.ratings.get(id)
    return value && { value }
  },
  ratings: ({ rating }) => ratings([rating]),
  reviews: ({ id }, args: PageArguments, { world }) => page(reviewsOf(world, id), args),
  lists: listsWith('release'),
  copiesForSale: ({ id }, _, { world }) => copiesForSale(world, id),
  lowestPrice: ({ id }, _, { world }) => lowestPrice(world, id),
  lowestForSalePrice: ({ id }, _, { world }) => lowestPrice(world, id),
  salesStats: (release) => {
    const stats = salesStats(release)
    return stats && { minValue: stats.minimum, medianValue: stats.median, maxValue: stats.maximum }
  },
  // The streaming service uses the release's own id, and has no compilations.
  streamingService: (
    { id, type },
    { streamingServiceName }: { streamingServiceName?: StreamingServiceName | null },
  ) => (streamingServiceName === 'APPLE_MUSIC' && type !== 'COMPILATIONS' ? { id: String(id) } : null),
  inWantlist: ({ id }, _, { viewer }) => {
    const want = viewer?.wants.get(id)
    return want && { ...want, owner: viewer }
  },
  collectionItems: ({ id }, args: First, { viewer, ownCopies }) =>
    viewer && copiesPage(viewer, ownCopies(id), args),
}

export const releaseArtistFields: Resolvers<ArtistCredit> = {
  artist: ({ artistId }, _, { world }) => world.artists.get(artistId),
  displayName: (credit, _, { world }) => creditName(world, credit),
  joiningText: ({ join }) => join,
}

export const releaseFormatFields: Resolvers<Format> = { description: ({ descriptions }) => descriptions }

export const releaseLabelFields: Resolvers<ReleaseLabel> = {
  label: ({ labelId }, _, { world }) => world.labels.get(labelId),
  displayName: ({ labelId }, _, { world }) => world.labels.get(labelId)?.name,
  labelRole: ({ role }) => role,
}

export const moneyFields: Resolvers<Money> = {
  converted: (money, { toCurrency }: { toCurrency: Currency }) => convert(money, toCurrency),
}

export const imageFields: Resolvers<Picture> = {
  id: ({ kind, id, number }) => `Image:${kind}-${id}-${number}`,
  tiny: imageSize('tiny'),
  thumbnail: imageSize('thumb'),
  image: imageSize('full'),
}

export const masterReleaseFields: Resolvers<Master> = {
  id: ({ id }) => `MasterRelease:${id}`,
  vellomiId: ({ id }) => id,
  siteUrl: (master) => sitePath('master', master),
  keyRelease: ({ keyReleaseId }, _, { world }) => world.releases.get(keyReleaseId),
  ratings: (master, _, { world }) => ratings(versions(world, master).map(({ rating }) => rating)),
  reviews: ({ releaseIds }, args: PageArguments, { world }) => {
    const reviews = releaseIds.flatMap((id) => reviewsOf(world, id))
    return page(
      reviews.sort((a, b) => b.created.localeCompare(a.created)),
      args,
    )
  },
  lists: listsWith('master'),
  inUserCollectionCount: ({ releaseIds }, _, { ownCopies }) =>
    releaseIds.reduce((count, id) => count + ownCopies(id).length, 0),
  inUserWantlistCount: ({ releaseIds }, _, { viewer }) =>
    releaseIds.filter((id) => viewer?.wants.has(id)).length,
}

function imageSize(size: PictureSize) {
  return (picture: Picture, _: unknown, { origin }: Context) => {
    const url = pictureUrl(origin, picture, size)
    return { sourceUrl: url, webpUrl: url }
  }
}

const versions = (world: World, { releaseIds }: Master) =>
  releaseIds.flatMap((id) => world.releases.get(id) ?? [])

function ratings(given: Rating[]) {
  const totalCount = given.reduce((total, { count }) => total + count, 0)
  const sum = given.reduce((total, rating) => total + rating.sum, 0)
  return { totalCount, averageRating: totalCount && Math.round((sum / totalCount) * 100) / 100 }
}

/** "/release/20419-Slow-Corner". */
const sitePath = (kind: string, { id, title }: { id: number; title: string }) =>
  `/${kind}/${id}-${encodeURIComponent(title.replace(/\s+/g, '-'))}`

/** Other records of the same style and time, the most wanted first, one version of each. */
function recommended(world: World, { title, styles, year }: Release) {
  const alike = [...world.releases.values()].filter(
    (other) => other.styles[0] === styles[0] && Math.abs(other.year - year) < 10 && other.title !== title,
  )
  const seen = new Set<string>()
  return alike
    .sort((a, b) => b.want - a.want)
    .filter((other) => !seen.has(other.title) && seen.add(other.title))
}

export const genreFields: Resolvers<Genre> = {
  vellomiId: ({ id }) => id,
  styles: ({ styles }, _, { world }) => world.styles.filter(({ name }) => styles.includes(name)),
}

export const styleFields: Resolvers<Style> = {
  vellomiId: ({ id }) => id,
  genre: ({ genre }, _, { world }) => world.genres.find(({ name }) => name === genre),
}
