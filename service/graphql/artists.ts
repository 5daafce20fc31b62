import type {
  ArtistReleaseGroupHeaderInput,
  ArtistReleaseGroupPaginationInput,
} from '../../src/core/graphql/generated/schema.ts'
import { countBy } from '../world/countBy.ts'
import { mainLabel, searchable, searchText } from '../world/releases.ts'
import type { Artist, Label, Release, ReleaseType, World } from '../world/types.ts'
import { listsWith } from './community.ts'
import { releaseRanks, sortByRank } from './releaseOrder.ts'
import type { Resolvers } from './resolvers.ts'

export const labelFields: Resolvers<Label> = {
  id: ({ id }) => `Label:${id}`,
  vellomiId: ({ id }) => id,
  lists: listsWith('label'),
}

type ReleaseFilters = {
  creditCategory?: string | null
  creditName?: string | null
  search?: string | null
  countries?: (string | null)[] | null
  formats?: (string | null)[] | null
  labels?: (string | null)[] | null
  releaseTypes?: (string | null)[] | null
  years?: (number | null)[] | null
}

/** A single release, or those versions of a master that pass the filters. */
type Group = { key: Release; releases: Release[]; roles: string[] }
type Discography = { category: string; groupsOf: (category: string) => Group[] }

export const artistFields: Resolvers<Artist> = {
  id: ({ id }) => `Artist:${id}`,
  vellomiId: ({ id }) => id,
  lists: listsWith('artist'),
  releases: (artist, filters: ReleaseFilters, { world }): Discography => ({
    category: filters.creditCategory || 'Releases',
    groupsOf: (category) => groupReleases(world, artist, category, filters),
  }),
}

export const artistReleasesFields: Resolvers<Discography> = {
  releaseGroups: (
    { category, groupsOf },
    { paginationInfo }: { paginationInfo: ArtistReleaseGroupPaginationInput },
    { world },
  ) => {
    const { allHeaders, orderBy, desiredPage, perPage } = paginationInfo
    const field = orderBy.field ?? 'YEAR'
    const ranks = releaseRanks(world, field)
    const groups = sortByRank(
      groupsOf(category),
      ({ key }) => ranks.get(key.id) ?? 0,
      orderBy.direction ?? 'ASC',
    )

    // The app asks for "Videos" twice; a group is listed once.
    const headers = new Map(allHeaders.map((header) => [header.headerName, header]))
    const rows = [...headers.values()].flatMap((header) =>
      groups.filter((group) => belongsTo(group, header)).map((group) => ({ header, group })),
    )
    const shown = rows.slice((desiredPage - 1) * perPage, desiredPage * perPage)
    return {
      releaseGroupsByHeader: [...Map.groupBy(shown, ({ header }) => header)].map(([header, ofHeader]) => ({
        header,
        releaseGroupDescriptions: ofHeader.map(({ group }) => ({
          releaseCount: group.releases.length,
          orderByValue: orderValue[field](group.key, world),
          keyRelease: group.key,
        })),
      })),
      paginationInfo: { keyReleaseIds: shown.map(({ group }) => group.key.id) },
    }
  },
  artistCreditFacets: ({ category, groupsOf }, _, { world }) => {
    const groups = groupsOf(category)
    const facet = (superFacetName: string, valuesOf: (group: Group) => string[]) => ({
      superFacetName,
      totalCount: groups.length,
      facetDetails: details(countBy(groups, (group) => valuesOf(group).filter(Boolean))),
    })
    // For credits, this facet is the list of roles to choose from, and must not contain the other categories.
    const names = category === 'Credits' ? [category] : Object.keys(inCategory)
    const categories = new Map(names.map((name) => [name, groupsOf(name).length]))
    const roles = category === 'Credits' ? countBy(groups, ({ roles }) => roles) : []
    return {
      facets: [
        {
          superFacetName: 'credit_category',
          totalCount: groups.length,
          facetDetails: details(new Map([...categories, ...roles])),
        },
        facet('release_type', ({ key }) => [typeNames[key.type]]),
        facet('format', ({ releases }) => releases.flatMap(({ formats }) => formats.map(({ name }) => name))),
        facet('label', ({ releases }) => releases.map((release) => mainLabel(world, release).name)),
        facet('year', ({ releases }) => releases.map(({ year }) => (year ? String(year) : ''))),
        facet('country', ({ releases }) => releases.map(({ country }) => country)),
      ],
    }
  },
}

const typeNames: Record<ReleaseType, string> = {
  ALBUMS: 'Albums',
  SINGLES_EPS: 'Singles & EPs',
  COMPILATIONS: 'Compilations',
  VIDEOS: 'Videos',
  MISCELLANEOUS: 'Miscellaneous',
  MIXES: 'Mixes',
  DJ_MIXES: 'DJ Mixes',
}

const isMain = (release: Release, artistId: number) =>
  release.artists.some((credit) => credit.artistId === artistId)
const isUnofficial = ({ formats }: Release) =>
  formats.some(({ descriptions }) => descriptions.includes('Unofficial Release'))

const inCategory: Record<string, (release: Release, artistId: number) => boolean> = {
  Releases: (release, artistId) => isMain(release, artistId) && !isUnofficial(release),
  Appearances: (release, artistId) =>
    !isMain(release, artistId) &&
    release.credits.some((credit) => credit.artistId === artistId && credit.tracks !== ''),
  Unofficial: (release, artistId) => isMain(release, artistId) && isUnofficial(release),
  Credits: (release, artistId) => release.credits.some((credit) => credit.artistId === artistId),
}

const orderValue = {
  COUNTRY: ({ country }: Release) => country,
  FORMAT: ({ formats }: Release) => formats[0]?.name,
  LABEL: (release: Release, world: World) => mainLabel(world, release).name,
  TITLE: ({ title }: Release) => title,
  YEAR: ({ year }: Release) => year,
}

function groupReleases(world: World, artist: Artist, category: string, filters: ReleaseFilters): Group[] {
  const words = searchable(filters.search ?? '').split(/\s+/)
  const allows = <T>(chosen: (T | null)[] | null | undefined, values: T[]) =>
    !chosen?.length || values.some((value) => chosen.includes(value))
  const rolesOn = (release: Release) =>
    release.credits.filter(({ artistId }) => artistId === artist.id).map(({ role }) => role)

  const releases = [...(world.index.releasesByArtist.get(artist.id) ?? [])]
    .flatMap((id) => world.releases.get(id) ?? [])
    .filter(
      (release) =>
        inCategory[category]?.(release, artist.id) &&
        (!filters.creditName || rolesOn(release).includes(filters.creditName)) &&
        words.every((word) => searchText(world, release).includes(word)) &&
        allows(filters.countries, [release.country]) &&
        allows(
          filters.formats,
          release.formats.map(({ name }) => name),
        ) &&
        allows(filters.labels, [mainLabel(world, release).name]) &&
        allows(filters.releaseTypes, [typeNames[release.type]]) &&
        allows(filters.years, [release.year]),
    )
  const versions = Map.groupBy(releases, ({ id, masterId }) => masterId ?? -id)
  return [...versions.values()].flatMap((group) => {
    const keyId = world.masters.get(group[0]?.masterId ?? 0)?.keyReleaseId
    const key = group.find(({ id }) => id === keyId) ?? group[0]
    return key ? { key, releases: group, roles: [...new Set(group.flatMap(rolesOn))] } : []
  })
}

function belongsTo({ key, roles }: Group, { headerName, headerType }: ArtistReleaseGroupHeaderInput) {
  if (headerType === 'RELEASETYPE') return typeNames[key.type] === headerName
  return headerName === 'Credits' || roles.includes(headerName)
}

const details = (counts: Map<string, number>) =>
  [...counts]
    .sort(([, a], [, b]) => b - a)
    .map(([facetName, totalCount]) => ({ facetName, totalCount, subFacetDetails: [] }))
