import type { Stretchable } from './inStretches'
import { listView, type LastView, type ListRules, type ListViewOptions } from './listView'
import { releaseFacets } from './releaseFacets'
import type { CollectionItem } from './schema'

export interface CollectionViewOptions extends ListViewOptions {
  /** Id 0, or no folder, stands for all folders. */
  readonly selectedFolder?: { readonly id: number; readonly name?: string }
}

const title = ({ release }: CollectionItem) => release?.title.toLowerCase() ?? ''

const collectionSorts: ListRules<CollectionItem>['sorts'] = {
  Artist: { key: ({ release }) => release?.artistString, tieBreaker: title },
  Year: { key: ({ release }) => release?.released, tieBreaker: title },
  Title: { key: ({ release }) => release?.title },
  Label: { key: ({ release }) => release?.labelString, tieBreaker: title },
  'Catalog Number': { key: ({ release }) => release?.catalogNumberString, tieBreaker: title },
  'Date Added': { key: ({ addedAt }) => addedAt },
  Format: { key: ({ release }) => release?.formatString, tieBreaker: title },
  Rating: { key: ({ release }) => release?.rating?.value, tieBreaker: title },
  'Maximum value': { key: ({ release }) => release?.salesStats?.maxValue?.amount, tieBreaker: title },
  'Minimum value': { key: ({ release }) => release?.salesStats?.minValue?.amount, tieBreaker: title },
  'Median value': { key: ({ release }) => release?.salesStats?.medianValue?.amount, tieBreaker: title },
}

const valueSorts = ['Maximum value', 'Minimum value', 'Median value']

const rules: Omit<ListRules<CollectionItem>, 'ignoresCase'> = {
  searchText: ({ release }) =>
    [release?.title, ...(release?.primaryArtists ?? []).map(({ displayName }) => displayName)]
      .join('\n')
      .toLowerCase(),
  facets: {
    ...releaseFacets,
    Artist: ({ release }, value) =>
      release?.primaryArtists.some(({ displayNameLower }) => displayNameLower === value) ?? false,
    Label: ({ release }, value) => release?.labelString?.toLowerCase().includes(value) ?? false,
  },
  sorts: collectionSorts,
}

/** The copies that the Collection tab shows, in its order. */
export function* collectionView(
  items: readonly CollectionItem[],
  view: CollectionViewOptions = {},
  last?: LastView<CollectionItem>,
): Stretchable<readonly CollectionItem[]> {
  const folderId = view.selectedFolder?.id
  const isNarrowed = !!(folderId || view.searchText || view.filters?.length)
  // The whole collection was stored in the order of its values, and the screen sorts those itself.
  if (!isNarrowed && valueSorts.includes(view.sortField ?? '')) return items

  const isListed = folderId ? ({ folder }: CollectionItem) => folder?.vellomiId === folderId : undefined
  return yield* listView(items, view, { ...rules, isListed, ignoresCase: !isNarrowed }, last)
}
