import { artistText, mainLabel, salesStats, searchable } from '../world/releases.ts'
import type { Release, World } from '../world/types.ts'

const sortKeys = {
  ARTIST: (release: Release, world: World) => searchable(artistText(world, release.artists)),
  CATNO: (release: Release, world: World) => searchable(mainLabel(world, release).catalogNumber),
  COUNTRY: (release: Release) => release.country,
  FORMAT: (release: Release) => release.formats[0]?.name ?? '',
  LABEL: (release: Release, world: World) => searchable(mainLabel(world, release).name),
  MAXIMUMVALUE: (release: Release) => salesStats(release)?.maximum.amount ?? 0,
  MEDIANVALUE: (release: Release) => salesStats(release)?.median.amount ?? 0,
  MINIMUMVALUE: (release: Release) => salesStats(release)?.minimum.amount ?? 0,
  TITLE: (release: Release) => searchable(release.title),
  YEAR: (release: Release) => release.year,
}

export type ReleaseOrderField = keyof typeof sortKeys
type Ranks = Map<number, number>

/** Cached for each table of releases, which a reset of the world replaces. */
const ranksOf = new WeakMap<World['releases'], Map<ReleaseOrderField, Ranks>>()

/**
 * The rank of each release when all are sorted by a field. It is computed once, so that sorting a collection of 50,000
 * copies only compares numbers.
 */
export function releaseRanks(world: World, field: ReleaseOrderField): Ranks {
  const { releases } = world
  const known = ranksOf.get(releases) ?? new Map<ReleaseOrderField, Ranks>()
  ranksOf.set(releases, known)
  let ranks = known.get(field)
  if (ranks?.size !== releases.size) {
    ranks = rank(Array.from(releases.values(), (release) => [release.id, sortKeys[field](release, world)]))
    known.set(field, ranks)
  }
  return ranks
}

function rank(entries: [id: number, key: string | number][]): Ranks {
  entries.sort(([, a], [, b]) => (a < b ? -1 : a > b ? 1 : 0))
  const ranks: Ranks = new Map()
  let place = 0
  entries.forEach(([id, key], i) => {
    if (key !== entries[i - 1]?.[1]) place = i
    ranks.set(id, place)
  })
  return ranks
}

/** Sorts by whole numbers from 0; equal ones keep their order. */
export function sortByRank<T>(items: readonly T[], rankOf: (item: T) => number, direction: 'ASC' | 'DESC') {
  const count = items.length
  // Rank and position in one number: an array of numbers sorts ten times faster than by a comparison.
  const keys = new Float64Array(count)
  items.forEach((item, i) => (keys[i] = rankOf(item) * count + (direction === 'ASC' ? i : count - 1 - i)))
  keys.sort()
  const sorted = Array.from(
    keys,
    (key) => items[direction === 'ASC' ? key % count : count - 1 - (key % count)],
  )
  return (direction === 'ASC' ? sorted : sorted.reverse()).filter((item) => item !== undefined)
}
