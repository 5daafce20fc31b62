import type {
  CollectionItemOrder,
  CollectionItemOrderByField,
  CollectionSearchFilterInput,
  OrderByDirection,
  WantlistOrder,
  WantlistOrderByField,
} from '../../src/core/graphql/generated/schema.ts'
import { pictureUrl } from '../pictures/pictureUrl.ts'
import { countBy } from '../world/countBy.ts'
import { creditName, searchable, searchText } from '../world/releases.ts'
import type { Copy, Release, User, Want, World } from '../world/types.ts'
import { page } from './page.ts'
import type { PageArguments } from './page.ts'
import { releaseRanks, sortByRank } from './releaseOrder.ts'
import { requestError } from './resolvers.ts'
import type { Context, Resolvers } from './resolvers.ts'

type Selection = {
  folderId?: number | null
  search?: string | null
  filters?: CollectionSearchFilterInput | null
}

/** A copy or a wanted release with its owner, whose folders and ratings it refers to. */
type Owned<Entry> = Entry & { owner: User }
type OwnedCopy = Owned<Copy> & { folderSizes: () => Map<number, number> }

export const userFields: Resolvers<User> = {
  id: ({ id }) => `User:${id}`,
  vellomiId: ({ id }) => id,
  avatarUrl: ({ avatar }, _, { origin }) => pictureUrl(origin, avatar, 'thumb'),
  collectionItems: (
    owner,
    { orderBy, ...args }: PageArguments & Selection & { orderBy?: CollectionItemOrder | null },
    { world, viewer },
  ) => {
    if (!owner.collectionPublic && viewer !== owner)
      throw requestError('This collection is private.', 'FORBIDDEN')
    const copies = selectCopies(world, owner, args)
    return copiesPage(owner, sortEntries(world, owner, copies, orderBy), args)
  },
  wantlist: (
    owner,
    { orderBy, ...args }: PageArguments & { orderBy?: WantlistOrder | null },
    { world, viewer },
  ) => {
    if (!owner.wantlistPublic && viewer !== owner)
      throw requestError('This wantlist is private.', 'FORBIDDEN')
    const wants = sortEntries(world, owner, [...owner.wants.values()], orderBy)
    return page(wants, args, (want) => ({ ...want, owner }))
  },
}

/** A page of copies; `facets` counts all of them. */
export function copiesPage(owner: User, copies: Copy[], args: PageArguments) {
  let sizes: Map<number, number> | undefined
  const folderSizes = () => (sizes ??= countBy(owner.copies.values(), ({ folderId }) => [folderId]))
  return {
    ...page(copies, args, (copy): OwnedCopy => ({ ...copy, owner, folderSizes })),
    facets: (_: unknown, { world }: Context) =>
      facets.map(({ id, title, values }) => ({
        id,
        title,
        values: [...countBy(copies, (copy) => releaseValues(world, copy, values))]
          .map(([title, count]) => ({ title, count }))
          .sort((a, b) => b.count - a.count),
      })),
  }
}

/** Finds a user's copies of a release. All copies are grouped once, on the first call. */
export function copiesByRelease(user: User | null) {
  let copies: Map<number, Copy[]> | undefined
  return (releaseId: number) => {
    copies ??= Map.groupBy(user?.copies.values() ?? [], (copy) => copy.releaseId)
    return copies.get(releaseId) ?? []
  }
}

export const collectionItemFields: Resolvers<OwnedCopy> = {
  id: ({ id }) => `CollectionItem:${id}`,
  vellomiId: ({ id }) => id,
  addedAt: ({ added }) => added,
  folder: ({ folderId, owner, folderSizes }) => ({
    id: `CollectionFolder:${owner.id}-${folderId}`,
    vellomiId: folderId,
    name: owner.folders.find(({ id }) => id === folderId)?.name,
    totalCount: () => folderSizes().get(folderId) ?? 0,
  }),
  notes: ({ id, notes, owner }, _, { viewer }) =>
    owner.fields
      .filter((field) => notes[field.id] && (field.public || viewer === owner))
      .map((field) => ({
        id: `CollectionItemNote:${id}-${field.id}`,
        text: notes[field.id],
      })),
  release: ownRelease,
}

export const wantlistItemFields: Resolvers<Owned<Want>> = {
  id: ({ id }) => `WantlistItem:${id}`,
  vellomiId: ({ id }) => id,
  addedAt: ({ added }) => added,
  release: ownRelease,
}

/** The release as its owner's list shows it, with the owner's rating. */
function ownRelease(
  { releaseId, owner }: { releaseId: number; owner: User },
  _: unknown,
  { world }: Context,
) {
  const release = world.releases.get(releaseId)
  return release && { ...release, ratedBy: owner }
}

function sortEntries<Entry extends { releaseId: number }>(
  world: World,
  owner: User,
  entries: Entry[],
  order:
    | { field: CollectionItemOrderByField | WantlistOrderByField; direction: OrderByDirection }
    | null
    | undefined,
) {
  const { field, direction } = order ?? { field: 'ADDED', direction: 'DESC' }
  // They are kept in the order of adding.
  if (field === 'ADDED') return direction === 'ASC' ? entries : entries.reverse()
  const ranks = field === 'RATING' ? owner.ratings : releaseRanks(world, field)
  return sortByRank(entries, ({ releaseId }) => ranks.get(releaseId) ?? 0, direction)
}

function selectCopies(world: World, owner: User, { folderId, search, filters }: Selection) {
  const copies = [...owner.copies.values()]
  const inFolder = folderId ? copies.filter((copy) => copy.folderId === folderId) : copies
  const chosen = facets
    .map(({ id, values }) => ({ values, wanted: new Set(filters?.[id]) }))
    .filter(({ wanted }) => wanted.size > 0)
  if (!search && !chosen.length) return inFolder

  const words = searchable(search ?? '').split(/\s+/)
  return inFolder.filter(({ releaseId }) => {
    const release = world.releases.get(releaseId)
    return (
      release !== undefined &&
      words.every((word) => searchText(world, release).includes(word)) &&
      chosen.every(({ values, wanted }) => values(release, world).some((value) => wanted.has(value)))
    )
  })
}

type FacetValues = (release: Release, world: World) => string[]

const facets: { id: keyof CollectionSearchFilterInput; title: string; values: FacetValues }[] = [
  { id: 'formats', title: 'Format', values: ({ formats }) => formats.map(({ name }) => name) },
  {
    id: 'artists',
    title: 'Artist',
    values: ({ artists }, world) => artists.map((credit) => creditName(world, credit)),
  },
  {
    id: 'labels',
    title: 'Label',
    values: ({ labels }, world) =>
      labels
        .filter(({ role }) => role === 'LABEL')
        .map(({ labelId }) => world.labels.get(labelId)?.name ?? ''),
  },
  { id: 'years', title: 'Year', values: ({ year }) => (year ? [String(year)] : []) },
  { id: 'genres', title: 'Genre', values: ({ genres }) => genres },
  { id: 'styles', title: 'Style', values: ({ styles }) => styles },
]

function releaseValues(world: World, { releaseId }: Copy, values: FacetValues) {
  const release = world.releases.get(releaseId)
  return release ? new Set(values(release, world)) : []
}
