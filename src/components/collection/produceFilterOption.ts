import type { CollectionRelease } from '@/mirror/schema'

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
type FacetItem = { release: Release | null; isValid?: () => boolean }

type Texts = readonly (string | null)[]

const facets: readonly { id: string; title: string; textsOf: (release: Release) => Texts }[] = [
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

function countValues(items: readonly FacetItem[], textsOf: (release: Release) => Texts) {
  const counts = new Map<string, number>()
  for (const item of items) {
    if (!item.release || item.isValid?.() === false) continue
    const texts = textsOf(item.release)
    texts.forEach((text, place) => {
      // An item that names a value twice still counts once.
      if (text && texts.indexOf(text) === place) counts.set(text, (counts.get(text) ?? 0) + 1)
    })
  }
  return [...counts].map(([title, count]) => ({ title, count })).sort((a, b) => b.count - a.count)
}

/**
 * The facet sections of a list. The values of each are counted when they are first read, so that with 50,000 items
 * nobody waits for the sections that stay closed.
 */
export const produceFilterOption = (items: readonly FacetItem[]): FilterOption[] =>
  facets.map(({ id, title, textsOf }, place) => {
    let values: readonly FilterOptionValue[] | undefined
    return {
      id,
      title,
      allows_multiple_values: true,
      open: place === 0,
      get values() {
        return (values ??= countValues(items, textsOf))
      },
    }
  })
