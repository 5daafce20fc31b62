import type { PausableWork } from '@/mirror/runInChunks'
import { listSections, type Grouping, type Sections } from '@/mirror/views/listSections'
import type { CollectionItem } from '@/mirror/schema'
import { addCollectionHeader, isValueSort } from './list/addCollectionHeader'

const UNKNOWN = 'Unknown'
const NONE = 'None'

/** Keyed by sort label. Other sorts have no sections. */
const groupings: { readonly [sort: string]: Grouping<CollectionItem> | undefined } = {
  Artist: { keyOf: ({ release }) => initialOf(release?.artistString) },
  Title: { keyOf: ({ release }) => initialOf(release?.title) },
  Label: { keyOf: ({ release }) => initialOf(release?.labelString) },
  Year: { keyOf: ({ release }) => /^\d{4}/.exec(release?.released ?? '')?.[0] ?? UNKNOWN, last: UNKNOWN },
  'Date Added': { keyOf: ({ addedAt }) => yearOf(addedAt), last: UNKNOWN },
  Format: {
    keyOf: ({ release }) => release?.formatString || NONE,
    titlesOf: (format) => ({
      title: format === NONE ? NONE : format.slice(0, 4).toUpperCase(),
      fullTitle: format,
    }),
    last: NONE,
  },
  Rating: { keyOf: ({ release }) => starsOf(release?.rating?.value), titlesOf: starTitles },
}

/** The first letter of the text after its article; "#" for anything but A to Z. */
function initialOf(text: string | null | undefined) {
  const [, initial = ''] = /^\s*(?:(?:the|an|a)\s+(?=\S))?(\S)/i.exec(text ?? '') ?? []
  return /[a-z]/i.test(initial) ? initial.toUpperCase() : '#'
}

function yearOf(date: string) {
  // The phone's time zone only matters around New Year. A `Date` for each of 50,000 copies would be slow.
  const day = date.slice(4, 11)
  if (/^-\d\d-\d\dT$/.test(day) && day !== '-12-31T' && day !== '-01-01T') return date.slice(0, 4)
  const year = new Date(date).getFullYear()
  return Number.isNaN(year) ? UNKNOWN : String(year)
}

const starsOf = (rating = 0) => (rating >= 1 && rating <= 5 ? String(Math.floor(rating)) : '0')

function starTitles(stars: string) {
  const fullTitle = stars === '0' ? 'Unrated' : stars === '1' ? '1 Star' : `${stars} Stars`
  return { title: stars, fullTitle }
}

/**
 * The sections and rows of the collection list. `items` come as the list shows them, in their order; sections run in
 * the direction of the sort.
 */
export function* collectionSections(
  items: readonly CollectionItem[],
  { sortField, sortOrder }: { sortField: string; sortOrder: string },
): PausableWork<Sections<CollectionItem>> {
  if (items.length === 0) return { data: [], flatData: [] }
  if (isValueSort(sortField)) return yield* addCollectionHeader(items, sortField, sortOrder)
  const grouping = groupings[sortField]
  return grouping ? yield* listSections(items, grouping, sortOrder) : { data: [], flatData: items }
}
