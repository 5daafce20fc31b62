import { listView, type LastView, type ListRules, type ListViewOptions } from './listView'
import { releaseFacets } from './releaseFacets'
import type { WantlistItem } from '../schema'

export type WantlistViewOptions = ListViewOptions

const rules: ListRules<WantlistItem> = {
  searchText: ({ release }) => `${release?.titleLower ?? ''}\n${release?.artistStringLower ?? ''}`,
  // Unlike in the collection, a part of an artist's name is enough.
  facets: {
    ...releaseFacets,
    Artist: ({ release }, value) =>
      release?.primaryArtists.some(({ displayNameLower }) => displayNameLower?.includes(value)) ?? false,
  },
  sorts: {
    Artist: { key: ({ release }) => release?.artistString },
    Year: { key: ({ release }) => release?.released },
    Title: { key: ({ release }) => release?.title },
    Label: { key: ({ release }) => release?.labelString },
    'Catalog Number': { key: ({ release }) => release?.catalogNumberString },
    'Date Added': { key: ({ addedAt }) => addedAt },
  },
  ignoresCase: true,
}

/** The entries that the Wantlist tab shows, in its order. */
export const wantlistView = (
  items: readonly WantlistItem[],
  view: WantlistViewOptions = {},
  last?: LastView<WantlistItem>,
) => listView(items, view, rules, last)
