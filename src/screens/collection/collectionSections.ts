import type { CollectionItem } from '@/mirror/schema'
import { remembered } from '@/utils/remembered'
import {
  addCollectionHeader,
  isValueSort,
  type CollectionRow,
  type CollectionSections,
} from './list/addCollectionHeader'

type Titles = { title: string; fullTitle?: string }

type Grouping = {
  /** Copies with the same key form a section. */
  keyOf: (item: CollectionItem) => string
  /** Without it the key is the title. */
  titlesOf?: (key: string) => Titles
  /** The section that comes last in both directions. */
  last?: string
}

const UNKNOWN = 'Unknown'
const NONE = 'None'

/** By the label of the sort; the other sorts show no sections. */
const groupings: { readonly [sort: string]: Grouping | undefined } = {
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

/** Each typed letter groups the copies anew, and to look into 50,000 of them takes longer than typing may. */
const rememberedKeyOf = remembered(({ keyOf }: Grouping) => remembered(keyOf))

/** The first letter of the text, whose article does not count; "#" for anything else. */
function initialOf(text: string | null | undefined) {
  const [, initial = ''] = /^\s*(?:(?:the|an|a)\s+(?=\S))?(\S)/i.exec(text ?? '') ?? []
  return /[a-z]/i.test(initial) ? initial.toUpperCase() : '#'
}

function yearOf(date: string) {
  // Around New Year alone it takes the phone's own calendar to tell, which is slow for 50,000 copies.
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
export function collectionSections(
  items: readonly CollectionItem[],
  sort: string,
  order: string,
): Omit<CollectionSections, 'rawData'> {
  if (items.length === 0) return { data: [], flatData: [] }
  if (isValueSort(sort)) return addCollectionHeader(items, sort, order)
  const grouping = groupings[sort]
  if (!grouping) return { data: [], flatData: items }

  const keyOf = rememberedKeyOf(grouping)
  const groups = new Map<string, CollectionItem[]>()
  for (const item of items) {
    const key = keyOf(item)
    const group = groups.get(key)
    if (group) group.push(item)
    else groups.set(key, [item])
  }

  const direction = order.toUpperCase() === 'ASC' ? 1 : -1
  const { titlesOf = (title: string): Titles => ({ title }), last } = grouping
  const data = [...groups]
    .map(([key, data]) => ({ ...titlesOf(key), data }))
    .sort(
      (a, b) =>
        Number(a.title === last) - Number(b.title === last) || a.title.localeCompare(b.title) * direction,
    )

  const flatData = Array<CollectionRow>().concat(
    ...data.flatMap((section) => [section.fullTitle ?? section.title, section.data]),
  )
  return { data, flatData }
}
