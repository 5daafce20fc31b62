import { convert } from './prices.ts'
import type { ArtistCredit, Currency, Format, Listing, Money, Release, World } from './types.ts'

export const creditName = (world: World, credit: ArtistCredit) =>
  credit.nameVariation || (world.artists.get(credit.artistId)?.name ?? 'Unknown Artist')

/** All artists in one text: "Ruby Marsh & Leon Quill". */
export const artistText = (world: World, artists: ArtistCredit[]) =>
  artists
    .map(
      (credit) =>
        creditName(world, credit) + (credit.join === ',' ? ', ' : credit.join ? ` ${credit.join} ` : ''),
    )
    .join('')

/** "2×LP, Album, Reissue". */
export const formatText = (formats: Format[]) =>
  formats
    .map(({ quantity, name, descriptions, text }) => {
      const words = name === 'Vinyl' && descriptions.length > 0 ? descriptions : [name, ...descriptions]
      return `${quantity > 1 ? `${quantity}×` : ''}${[...words, ...(text ? [text] : [])].join(', ')}`
    })
    .join(' + ')

export function mainLabel(world: World, release: Release) {
  const entry = release.labels.find(({ role }) => role === 'LABEL')
  return {
    name: (entry && world.labels.get(entry.labelId)?.name) ?? '',
    catalogNumber: entry?.catalogNumber ?? '',
  }
}

/** "Ruby Marsh - Slow Corner (LP, Album)". */
export const releaseText = (world: World, release: Release) =>
  `${artistText(world, release.artists)} - ${release.title} (${formatText(release.formats)})`

export const listingsOf = (world: World, releaseId: number): Listing[] => [
  ...(world.index.listingsByRelease.get(releaseId) ?? []),
]

export function lowestPrice(world: World, releaseId: number): Money | null {
  let lowest: Money | null = null
  for (const { price } of world.index.listingsByRelease.get(releaseId) ?? []) {
    if (!lowest || convert(price, 'USD').amount < convert(lowest, 'USD').amount) lowest = price
  }
  return lowest
}

export const copiesForSale = (world: World, releaseId: number) =>
  world.index.listingsByRelease.get(releaseId)?.size ?? 0

/** What copies have sold for; null for a release that was never sold. */
export function salesStats(release: Release, currency: Currency = 'USD') {
  if (release.typicalPrice === 0) return null
  const at = (share: number) => convert({ amount: release.typicalPrice * share, currency: 'USD' }, currency)
  const spread = 0.3 + (release.id % 40) / 100
  return {
    minimum: roundMoney(at(1 - spread)),
    median: roundMoney(at(1)),
    maximum: roundMoney(at(1 + spread * 2.5)),
  }
}

const roundMoney = ({ amount, currency }: Money): Money => ({
  amount: Math.round(amount * 100) / 100,
  currency,
})

/** Further pressings of known records, until the world holds that many releases. */
export function ensureReleases(world: World, count: number) {
  const originals = [...world.releases.values()]
  let id = Math.max(...world.releases.keys())
  for (let i = 0; world.releases.size < count; i++) {
    const original = originals[i % originals.length]
    if (!original) return
    id += 1 + (i % 7)
    const pressing = Math.floor(i / originals.length) + 1
    const release: Release = {
      ...original,
      id,
      labels: original.labels.map((label) => ({
        ...label,
        catalogNumber: label.catalogNumber && `${label.catalogNumber}/${pressing}`,
      })),
      images: original.images,
      identifiers: [],
      have: 1 + (i % 50),
      want: i % 20,
      rating: { count: 0, sum: 0 },
    }
    addRelease(world, release)
    if (release.masterId !== null) world.masters.get(release.masterId)?.releaseIds.push(id)
  }
}

export function addRelease(world: World, release: Release) {
  world.releases.set(release.id, release)
  const add = (map: Map<number, Set<number>>, key: number) => {
    const set = map.get(key)
    if (set) set.add(release.id)
    else map.set(key, new Set([release.id]))
  }
  for (const { artistId } of release.artists) add(world.index.releasesByArtist, artistId)
  for (const { artistId } of release.credits) add(world.index.releasesByArtist, artistId)
  for (const { labelId } of release.labels) add(world.index.releasesByLabel, labelId)
}

/** Lower case, without accents: what is compared in searches. */
export const searchable = (text: string) =>
  text
    .toLowerCase()
    .normalize('NFD')
    .replace(/\p{Diacritic}/gu, '')
    // An iPhone types other quotes.
    .replace(/[‘’]/g, "'")
    .replace(/[“”]/g, '"')

export function searchText(world: World, release: Release) {
  let text = world.index.searchText.get(release.id)
  if (text === undefined) {
    const numbers = release.labels.map(({ catalogNumber }) => catalogNumber)
    // A scanner reads a barcode without the spaces that are printed between its digits.
    const codes = release.identifiers.map(({ type, value }) =>
      type === 'BARCODE' ? value.replace(/\D/g, '') : value,
    )
    const { name } = mainLabel(world, release)
    text = searchable(
      [artistText(world, release.artists), release.title, name, ...numbers, ...codes].join(' '),
    )
    world.index.searchText.set(release.id, text)
  }
  return text
}
