import type { CollectionItem, WantlistItem } from '../schema'

const isOneOf = (texts: readonly (string | null)[] | undefined, value: string) =>
  texts?.some((text) => text?.toLowerCase() === value) ?? false

/** The facets that the collection and the wantlist match alike. */
export const releaseFacets = {
  Format: ({ release }: CollectionItem | WantlistItem, value: string) =>
    release?.formats.some(({ nameLower }) => nameLower === value) ?? false,
  // A part of the name is enough. The labels include studios and pressing plants, which the filter does not count.
  Label: ({ release }: CollectionItem | WantlistItem, value: string) =>
    release?.labels.some(
      ({ displayNameLower, labelRoleLower }) =>
        labelRoleLower === 'label' && displayNameLower?.includes(value),
    ) ?? false,
  Year: ({ release }: CollectionItem | WantlistItem, _: string, chosen: string) =>
    release?.released?.includes(chosen) ?? false,
  Genre: ({ release }: CollectionItem | WantlistItem, value: string) => isOneOf(release?.genres, value),
  Style: ({ release }: CollectionItem | WantlistItem, value: string) => isOneOf(release?.styles, value),
}

/** All facets of the two lists. Each list matches artists in its own way. */
export type FacetTitle = 'Artist' | keyof typeof releaseFacets
