import type { PausableWork } from '@/mirror/runInChunks'
import type { CollectionRelease } from '@/mirror/schema'
import { mergeSort } from '@/mirror/views/mergeSort'
import type { FacetTitle } from '@/mirror/views/releaseFacets'

export type FilterOptionValue = {
  title: string
  /** How many items have the value. */
  count: number
  /** What the service calls the value; without it, its title. */
  value?: string | number
}

/** One section of a filter sheet. */
export type FilterOption = {
  title: string
  values: readonly FilterOptionValue[]
  /** Without it a new choice takes the place of the old one. */
  allows_multiple_values?: boolean
  /** Whether the section starts open. */
  open?: boolean
  id?: string
}

type Release = Pick<CollectionRelease, 'released' | 'primaryArtists' | 'labels' | 'genres' | 'styles'> & {
  formats: readonly { name: string | null }[]
}

/** A copy of the collection or an entry of the wantlist. */
export type FacetItem = { release: Release | null; isValid?: () => boolean }

type Texts = readonly (string | null)[]

const facets: readonly { id: string; title: FacetTitle; textsOf: (release: Release) => Texts }[] = [
  { id: 'formats', title: 'Format', textsOf: ({ formats }) => formats.map(({ name }) => name) },
  {
    id: 'primaryArtists',
    title: 'Artist',
    textsOf: ({ primaryArtists }) => primaryArtists.map(({ displayName }) => displayName),
  },
  {
    id: 'labels',
    title: 'Label',
    textsOf: ({ labels }) =>
      labels.filter(({ labelRole }) => labelRole === 'LABEL').map(({ displayName }) => displayName),
  },
  { id: 'year', title: 'Year', textsOf: ({ released }) => [released] },
  { id: 'genres', title: 'Genre', textsOf: ({ genres }) => genres },
  { id: 'styles', title: 'Style', textsOf: ({ styles }) => styles },
]

const STEP = 200

/** The facet sections of a list, with how many items have each value. */
export function* produceFilterOption(items: readonly FacetItem[]): PausableWork<readonly FilterOption[]> {
  const counted = facets.map((facet) => ({ ...facet, counts: new Map<string, number>() }))
  for (let place = 0; place < items.length; place++) {
    if (place % STEP === 0) yield
    const item = items[place]!
    if (!item.release || item.isValid?.() === false) continue
    for (const { textsOf, counts } of counted) {
      const texts = textsOf(item.release)
      texts.forEach((text, at) => {
        // An item that names a value twice still counts once.
        if (text && texts.indexOf(text) === at) counts.set(text, (counts.get(text) ?? 0) + 1)
      })
    }
  }

  const options: FilterOption[] = []
  for (const { id, title, counts } of counted) {
    const values = Array.from(counts, ([name, count]) => ({ title: name, count }))
    options.push({
      id,
      title,
      allows_multiple_values: true,
      open: options.length === 0,
      values: yield* mergeSort(values, (a, b) => b.count - a.count),
    })
  }
  return options
}
