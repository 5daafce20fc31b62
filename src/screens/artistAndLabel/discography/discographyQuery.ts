import type { FacetSection, SelectionEntry } from '@/components/filters/FilterComponent'
import type { artistDiscographySortByValue } from '@/components/filters/sortOptions'
import { sectionRows } from '@/components/lists/sectionRows'
import type {
  FilterArtistDiscographyData,
  FilterArtistDiscographyVariables,
  OrderByDirection,
} from '@/core/graphqlDocuments'

export const superFilters = ['Releases', 'Appearances', 'Unofficial', 'Credits'] as const
export type SuperFilter = (typeof superFilters)[number]

export type Sort = { by: (typeof artistDiscographySortByValue)[number]['value']; order: OrderByDirection }

/** What the user has asked for. */
export type DiscographyQuery = {
  superFilter: SuperFilter
  search: string
  sort: Sort
  /** The applied facet values, and the keys under which the filter panel ticks them. */
  entries: readonly SelectionEntry[]
  keys: ReadonlySet<string>
}

export const noFacets = { entries: [], keys: new Set<string>() }

export const firstQuery: DiscographyQuery = {
  superFilter: 'Releases',
  search: '',
  sort: { by: 'YEAR', order: 'ASC' },
  ...noFacets,
}

const releaseTypes = [
  'Albums',
  'Singles & EPs',
  'Compilations',
  'Videos',
  'Miscellaneous',
  'Mixes',
  'DJ Mixes',
]

export function buildParams(
  vellomiId: number,
  { superFilter, search, sort, entries }: DiscographyQuery,
  desiredPage = 1,
): FilterArtistDiscographyVariables {
  // The panel shows some names in its own words; `valueId` holds the service's.
  const chosen = (group: string) => [
    ...new Set(
      entries.filter(({ title }) => title === group).map(({ value, valueId }) => String(valueId ?? value)),
    ),
  ]
  const isCredits = superFilter === 'Credits'
  const sections = chosen(superFilter)
  const headerNames = sections.length > 0 ? sections : isCredits ? ['Credits'] : releaseTypes
  return {
    vellomiId,
    perPage: 25,
    desiredPage,
    sortDirection: sort.order,
    field: sort.by,
    creditCategory: superFilter,
    creditName: '',
    search,
    headers: headerNames.map((headerName) => ({
      headerName,
      headerType: isCredits ? 'CREDIT' : 'RELEASETYPE',
    })),
    releaseTypes: isCredits ? [] : headerNames,
    formats: chosen('format'),
    labels: chosen('label'),
    years: chosen('year').map(Number),
    countries: chosen('country'),
  }
}

type Releases = NonNullable<NonNullable<FilterArtistDiscographyData['artist']>['releases']>
type Facets = Releases['artistCreditFacets'] | undefined

/** The release groups of a page, each with the name of its section. */
export const rowsOf = (releases: Releases | null | undefined) =>
  (releases?.releaseGroups?.releaseGroupsByHeader ?? []).flatMap((section) =>
    (section?.releaseGroupDescriptions ?? []).flatMap((group) =>
      group?.keyRelease
        ? [{ ...group, keyRelease: group.keyRelease, section: section?.header?.headerName ?? '' }]
        : [],
    ),
  )

export type DiscographyRow = ReturnType<typeof rowsOf>[number]

/** Groups the rows of all pages by section. Titles are sorted here, whatever order the service gave. */
export function arrangeDataHandler<Row extends { section: string; keyRelease: { title: string | null } }>(
  rows: readonly Row[],
  { by, order }: Sort,
) {
  const titleOf = (row: Row) => row.keyRelease.title?.toLowerCase() ?? ''
  const byTitle = (a: Row, b: Row) =>
    (Number(titleOf(a) > titleOf(b)) - Number(titleOf(a) < titleOf(b))) * (order === 'ASC' ? 1 : -1)
  const sections = [...new Set(rows.map(({ section }) => section))]
  return sectionRows(by === 'TITLE' ? [...rows].sort(byTitle) : rows, ({ section }) => section, sections)
}

const valuesOf = (facets: Facets, name: string) =>
  (facets?.facets?.find((facet) => facet?.superFacetName === name)?.facetDetails ?? []).flatMap((detail) =>
    detail?.facetName
      ? [{ title: detail.facetName, value: detail.facetName, count: detail.totalCount ?? 0 }]
      : [],
  )

const sumOf = (values: FacetSection['values'], names: readonly string[]) =>
  values.reduce((sum, { title, count = 0 }) => (names.includes(title) ? sum + count : sum), 0)

const hiddenFacets = ['credit_category', 'release_type', 'anv']

/**
 * The groups of the filter panel and the number of items. The first group comes from `subFacets`, which no filter
 * narrows, so that all its values stay on offer.
 */
export function formatFilterData(
  facets: Facets,
  subFacets: Facets,
  { creditCategory, headers }: FilterArtistDiscographyVariables,
) {
  const category = creditCategory ?? ''
  const isCredits = category === 'Credits'
  const groups: FacetSection[] = [
    {
      title: category,
      values: valuesOf(subFacets, isCredits ? 'credit_category' : 'release_type'),
      open: true,
    },
    ...(facets?.facets ?? []).flatMap((facet) => {
      const title = facet?.superFacetName
      return title && !hiddenFacets.includes(title)
        ? [{ title, values: valuesOf(facets, title), open: false }]
        : []
    }),
  ]
  const counted = isCredits ? headers.map(({ headerName }) => headerName) : [category]
  return { groups, count: sumOf(valuesOf(facets, 'credit_category'), counted) }
}

/** The sum of the counts that the panel shows beside the chosen values. */
export const getTotalCountByFacetName = (
  groups: readonly FacetSection[],
  entries: readonly SelectionEntry[],
) =>
  sumOf(
    groups.flatMap(({ values }) => values),
    entries.map(({ value }) => value),
  )
