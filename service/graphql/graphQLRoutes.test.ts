import assert from 'node:assert/strict'
import { createHash } from 'node:crypto'
import { readdirSync, readFileSync } from 'node:fs'
import { test } from 'node:test'
import { fillAccount } from '../control/fillAccount.ts'
import { addWant, rate, removeCopy } from '../world/collections.ts'
import { addUser, findUser } from '../world/community.ts'
import { createWorld } from '../world/createWorld.ts'
import type { User } from '../world/types.ts'
import { graphQLRoutes } from './graphQLRoutes.ts'

const documents = new URL('../../src/core/graphql/documents/', import.meta.url)
const textOf = (name: string) => readFileSync(new URL(`${name}.graphql`, documents), 'utf8')

const world = createWorld()

async function post(body: unknown, user: User | null) {
  const [route] = graphQLRoutes
  assert(route)
  const [method, path, handler] = route
  const request = { params: {}, query: new URLSearchParams(), headers: {}, origin: 'http://localhost:8080' }
  const reply = await handler({ ...request, method, path, world, user, body })
  return { status: reply.status, ...JSON.parse(JSON.stringify(reply.body)) }
}

const ask = (name: string, variables: object, user: User | null) =>
  post({ query: textOf(name), variables }, user)

test('every field of every document of the app has values', async () => {
  const collector = findUser(world, 'collector')
  const master = [...world.masters.values()]
    .filter(({ releaseIds }) => releaseIds.some((id) => world.index.listingsByRelease.has(id)))
    .reduce((most, each) => (each.releaseIds.length > most.releaseIds.length ? each : most))
  const release = world.releases.get(master.keyReleaseId)
  assert(collector && release)
  addWant(world, collector, release, 'The first pressing')
  rate(collector, release, 4)

  const page = { username: 'collector', first: 500, imagesFirst2: 1, toCurrency: 'EUR' }
  const one = { vellomiId: release.id, toCurrency: 'EUR' }
  const reviewed = [...world.reviews.values()].find(
    ({ releaseId, replies }) => replies.length && world.releases.get(releaseId)?.masterId,
  )?.releaseId
  const reviewedMaster = world.releases.get(reviewed ?? 0)?.masterId
  const listItems = [...world.lists.values()].flatMap((list) => (list.public ? list.items : []))
  const listed = (kind: string) => ({ vellomiId: listItems.find((item) => item.kind === kind)?.id, first: 3 })
  const artist = { vellomiId: release.artists[0]?.artistId, creditCategory: 'Releases' }
  const headers = [{ headerName: 'Albums', headerType: 'RELEASETYPE' }]

  const variables: Record<string, object> = {
    AddCollectionItem: { input: { vellomiReleaseId: release.id } },
    AppleMusicTrackList: { appleMusicId: release.id },
    ArtistListQuery: listed('artist'),
    ArtistRecentReleasesQuery: { ...artist, page: 1, per_page: 100 },
    BarcodeSearch: { search: 'the', perPage: 50 },
    CartCount: {},
    CollectionCountAndVellomiId: page,
    CollectionItems: page,
    CollectionItemsFacets: page,
    FilterArtistDiscography: { ...artist, headers, perPage: 5, desiredPage: 1 },
    FilterSortCollection: page,
    FolderCopyIds: { ...page, folderId: 1 },
    GenreDetails: { name: world.genres[0]?.name },
    GetArtistSubFacets: artist,
    GetMasterReleaseRecs: { vellomiId: master.id },
    GetReleaseRecs: one,
    GetUserSellerDetails: {},
    LabelListQuery: listed('label'),
    MasterReleaseListsQuery: listed('master'),
    MasterReleaseReviewQuery: { vellomiId: reviewedMaster, first: 50, imagesFirst2: 1 },
    MasterReleaseVersionsByIds: { vellomiIds: master.releaseIds, toCurrency: 'JPY' },
    MoreArtistLists: listed('artist'),
    MoreLabelLists: listed('label'),
    MoreMasterReleaseLists: listed('master'),
    MoreReleaseLists: listed('release'),
    PublicCollection: page,
    ReleaseListsQuery: listed('release'),
    ReleaseReviewQuery: { vellomiId: reviewed, first: 50 },
    RemoveCollectionItemMutation: { input: { vellomiId: [...collector.copies.keys()][5] } },
    RemoveReleaseFromWantlist: { input: { releaseVellomiId: [...collector.wants.keys()][5] } },
    SearchReleaseQuery: one,
    SingleCollectionItem: { releaseId: [...collector.copies.values()][9]?.releaseId, first: 1 },
    StreamingService: { ...one, streamingServiceName: 'APPLE_MUSIC' },
    StyleDetails: { name: world.styles[0]?.name },
    WantlistQuery: page,
  }
  for (const file of readdirSync(documents)) {
    const name = file.replace('.graphql', '')
    assert(variables[name], `no variables for ${name}`)
    const { errors, data } = await ask(name, variables[name], collector)
    assert.equal(errors, undefined, name)
    assert.deepEqual(fieldsWithoutValue(data), [], name)
  }
})

/** The fields that came back null, or as an empty list, wherever they were asked for. */
function fieldsWithoutValue(data: unknown) {
  const empty = new Set<string>()
  const filled = new Set<string>()
  const visit = (value: unknown, path: string) => {
    if (Array.isArray(value) && value.length) return value.forEach((item) => visit(item, path))
    if (value === null || Array.isArray(value)) return empty.add(path)
    filled.add(path)
    if (typeof value === 'object')
      Object.entries(value ?? {}).forEach(([key, item]) => visit(item, `${path}.${key}`))
  }
  visit(data, '')
  // The service's finest level of facets has no counterpart in the world.
  return [...empty.difference(filled)].filter((path) => !path.endsWith('.subFacetDetails'))
}

const collectionPage = async (user: User, variables: object) => {
  const { data } = await ask(
    'FilterSortCollection',
    { username: user.username, imagesFirst2: 1, toCurrency: 'USD', ...variables },
    user,
  )
  return data.user.collectionItems
}

test('the pages of a collection hold each copy once, in order, even if one is removed meanwhile', async () => {
  const shelf = fillAccount(world, 'shelf', 1234, 0)
  const years: number[] = []
  const seen = new Set<number>()
  let after = ''
  for (;;) {
    const page = await collectionPage(shelf, {
      first: 100,
      after,
      orderBy: { field: 'YEAR', direction: 'DESC' },
    })
    for (const { node } of page.edges) {
      assert(!seen.has(node.vellomiId))
      seen.add(node.vellomiId)
      years.push(Number(node.release.released.slice(0, 4)))
    }
    if (!page.pageInfo.hasNextPage) break
    after = page.pageInfo.endCursor
    // The copy that the cursor names is sold between the first two pages.
    if (seen.size === 100) removeCopy(world, shelf, page.edges.at(-1).node.vellomiId)
  }
  assert.equal(seen.size, 1234)
  assert.deepEqual(
    years,
    years.toSorted((a, b) => b - a),
  )
})

test('the count of a facet value matches what its filter returns', async () => {
  const shelf = fillAccount(world, 'facets', 800, 0)
  const { data } = await ask('CollectionItemsFacets', { username: 'facets' }, shelf)
  for (const { id, values } of data.user.collectionItems.facets) {
    const [{ title, count }] = values
    assert.equal((await collectionPage(shelf, { filters: { [id]: [title] } })).totalCount, count, id)
  }
})

test('a copy that is added comes first in the collection, and goes when it is removed', async () => {
  const shelf = fillAccount(world, 'writer', 3, 0)
  const vellomiReleaseId = [...world.releases.keys()][500]
  const { data } = await ask('AddCollectionItem', { input: { vellomiReleaseId } }, shelf)
  const copy = data.addCollectionItem.collectionItemId
  const newest = { first: 1, orderBy: { field: 'ADDED', direction: 'DESC' } }
  const withCopy = await collectionPage(shelf, newest)
  assert.equal(withCopy.totalCount, 4)
  assert.equal(withCopy.edges[0].node.vellomiId, copy)
  assert.equal(withCopy.edges[0].node.release.vellomiId, vellomiReleaseId)

  const remove = () => ask('RemoveCollectionItemMutation', { input: { vellomiId: copy } }, shelf)
  assert.equal((await remove()).data.removeItemFromCollection.success, true)
  assert.equal((await remove()).data.removeItemFromCollection.success, false)
  assert.equal((await collectionPage(shelf, newest)).totalCount, 3)
})

test('a scanned barcode finds its release', async () => {
  for (const release of world.releases.values()) {
    const barcode = release.identifiers.find(({ type }) => type === 'BARCODE')?.value
    if (!barcode) continue
    const { data } = await ask('BarcodeSearch', { search: barcode.replaceAll(' ', ''), perPage: 1 }, null)
    assert.equal(data.search.results[0].result.vellomiId, release.id)
    return
  }
  assert.fail('no release has a barcode')
})

test('a known document may be sent as its hash', async () => {
  const query = '{ genre(name: "Jazz") { name } }'
  const extensions = {
    persistedQuery: { version: 1, sha256Hash: createHash('sha256').update(query).digest('hex') },
  }
  const unknown = await post({ extensions }, null)
  assert.equal(unknown.errors[0].message, 'PersistedQueryNotFound')
  assert.equal(unknown.errors[0].extensions.code, 'PERSISTED_QUERY_NOT_FOUND')
  assert.equal((await post({ query, extensions }, null)).data.genre.name, 'Jazz')
  assert.equal((await post({ extensions }, null)).data.genre.name, 'Jazz')
  await assert.rejects(post({ query: `${query} `, extensions }, null), { status: 400 })
})

test('what is private, needs an account or does not exist is refused', async () => {
  const hermit = addUser(world, {
    username: 'hermit',
    passwordHash: null,
    email: '',
    collectionPublic: false,
  })
  const own = await ask('CollectionCountAndVellomiId', { username: 'hermit' }, hermit)
  assert.equal(own.data.user.collectionItems.totalCount, 0)
  const cases: [document: string, variables: object, user: User | null, status: number, code: string][] = [
    ['CollectionCountAndVellomiId', { username: 'hermit' }, null, 200, 'FORBIDDEN'],
    ['CartCount', {}, null, 200, 'UNAUTHENTICATED'],
    [
      'AddCollectionItem',
      { input: { vellomiReleaseId: [...world.releases.keys()][0] } },
      null,
      200,
      'UNAUTHENTICATED',
    ],
    ['GetReleaseRecs', { vellomiId: 1 }, hermit, 422, 'NOT_FOUND'],
  ]
  for (const [document, variables, user, status, code] of cases) {
    const reply = await ask(document, variables, user)
    assert.deepEqual([reply.status, reply.errors?.[0].extensions.code], [status, code], document)
  }
})
