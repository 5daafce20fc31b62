import type { PausableWork } from '../runInChunks'
import { listView, type LastView, type ListRules, type ListViewOptions } from './listView'
import { releaseFacets } from './releaseFacets'
import type { CollectionItem } from '../schema'

export interface CollectionViewOptions extends ListViewOptions {
  /** Id 0, or no folder, stands for all folders. */
  readonly selectedFolder?: { readonly id: number; readonly name?: string }
}

const title = ({ release }: CollectionItem) => release?.title.toLowerCase() ?? ''

type Sorts = ListRules<CollectionItem>['sorts']

const valueSorts = (tieBreaker?: typeof title): Sorts => ({
  'Maximum value': { key: ({ release }) => release?.salesStats?.maxValue?.amount, tieBreaker },
  'Minimum value': { key: ({ release }) => release?.salesStats?.minValue?.amount, tieBreaker },
  'Median value': { key: ({ release }) => release?.salesStats?.medianValue?.amount, tieBreaker },
})

const otherSorts: Sorts = {
  Artist: { key: ({ release }) => release?.artistString, tieBreaker: title },
  Year: { key: ({ release }) => release?.released, tieBreaker: title },
  Title: { key: ({ release }) => release?.title },
  Label: { key: ({ release }) => release?.labelString, tieBreaker: title },
  'Catalog Number': { key: ({ release }) => release?.catalogNumberString, tieBreaker: title },
  'Date Added': { key: ({ addedAt }) => addedAt },
  Format: { key: ({ release }) => release?.formatString, tieBreaker: title },
  Rating: { key: ({ release }) => release?.rating?.value, tieBreaker: title },
}

/** In the whole collection, copies of the same value stay as they were stored. */
const wholeOrder = { sorts: { ...otherSorts, ...valueSorts() }, ignoresCase: true }
const narrowedOrder = { sorts: { ...otherSorts, ...valueSorts(title) }, ignoresCase: false }

const rules: Omit<ListRules<CollectionItem>, 'sorts' | 'ignoresCase'> = {
  searchText: ({ release }) =>
    [release?.title, ...(release?.primaryArtists ?? []).map(({ displayName }) => displayName)]
      .join('\n')
      .toLowerCase(),
  facets: {
    ...releaseFacets,
    Artist: ({ release }, value) =>
      release?.primaryArtists.some(({ displayNameLower }) => displayNameLower === value) ?? false,
  },
}

/** The copies that the Collection tab shows, in its order. */
export function* collectionView(
  items: readonly CollectionItem[],
  view: CollectionViewOptions = {},
  last?: LastView<CollectionItem>,
): PausableWork<readonly CollectionItem[]> {
  const folderId = view.selectedFolder?.id
  const isNarrowed = !!(folderId || view.searchText || view.filters?.length)
  const isListed = folderId ? ({ folder }: CollectionItem) => folder?.vellomiId === folderId : undefined
  return yield* listView(
    items,
    view,
    { ...rules, isListed, ...(isNarrowed ? narrowedOrder : wholeOrder) },
    last,
  )
}
