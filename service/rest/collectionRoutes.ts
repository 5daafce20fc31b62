import { z } from 'zod'
import { checked } from '../http/checked.ts'
import { created, HttpError, noContent, ok } from '../http/route.ts'
import type { Request, Route } from '../http/route.ts'
import {
  addCopy,
  addWant,
  ALL_FOLDER,
  collectionValue,
  copiesOf,
  DEFAULT_FOLDER,
  rate,
  removeCopy,
  removeWant,
  setNote,
} from '../world/collections.ts'
import { countBy } from '../world/countBy.ts'
import { formatMoney } from '../world/prices.ts'
import { formatText } from '../world/releases.ts'
import type { Copy, Release, User, Want } from '../world/types.ts'
import { namedRelease, namedUser, ownUser, pathNumber } from './access.ts'
import { paged, sorted } from './paging.ts'
import { artistsSort, basicInformation, labelRecords, restUrl } from './records.ts'

export const collectionRoutes: Route[] = [
  ['GET', '/users/:name/collection/value', showValue],
  ['GET', '/users/:name/collection/folders', listFolders],
  ['GET', '/users/:name/collection/fields', listFields],
  ['GET', '/users/:name/collection/releases/:id', listCopiesOfRelease],
  ['GET', '/users/:name/collection/folders/:folder/releases', listFolder],
  ['POST', '/users/:name/collection/folders/:folder/releases/:id', addToFolder],
  ['DELETE', '/users/:name/collection/folders/:folder/releases/:id', removeRelease],
  ['POST', '/users/:name/collection/folders/:folder/releases/:id/instances/:copy', changeCopy],
  ['DELETE', '/users/:name/collection/folders/:folder/releases/:id/instances/:copy', removeOneCopy],
  ['POST', '/users/:name/collection/folders/:folder/releases/:id/instances/:copy/fields/:field', writeField],
  [
    'GET',
    '/releases/:id/rating/:name',
    (request) => ok(ratingRecord(namedUser(request), namedRelease(request))),
  ],
  ['PUT', '/releases/:id/rating/:name', setRating],
  ['DELETE', '/releases/:id/rating/:name', removeRating],
]

export const wantlistRoutes: Route[] = [
  ['GET', '/users/:name/wants', listWants],
  ['GET', '/users/:name/wants/:id', showWant],
  ['PUT', '/users/:name/wants/:id', putWant],
  ['POST', '/users/:name/wants/:id', putWant],
  ['DELETE', '/users/:name/wants/:id', deleteWant],
]

function readable(request: Request, part: 'collectionPublic' | 'wantlistPublic'): User {
  const user = namedUser(request)
  if (user !== request.user && !user[part]) throw new HttpError(403, 'This list is private.')
  return user
}

function ownFolder(request: Request, user: User): number {
  const id = pathNumber(request, 'folder') || DEFAULT_FOLDER
  if (!user.folders.some((folder) => folder.id === id)) throw new HttpError(404, 'Folder not found.')
  return id
}

/** The copy that the path names, which must be one of the release that the path names too. */
function ownCopy(request: Request, user: User): Copy {
  const copy = user.copies.get(pathNumber(request, 'copy'))
  if (!copy || copy.releaseId !== pathNumber(request, 'id')) throw new HttpError(404, 'Copy not found.')
  return copy
}

type Entry = { release: Release; added: string }

const sortKeys = (request: Request, user: User): Record<string, (entry: Entry) => string | number> => ({
  added: ({ added }) => Date.parse(added),
  artist: ({ release }) => artistsSort(request, release),
  title: ({ release }) => release.title,
  year: ({ release }) => release.year,
  label: ({ release }) => labelRecords(request, release)[0]?.name ?? '',
  catno: ({ release }) => labelRecords(request, release)[0]?.catno ?? '',
  format: ({ release }) => formatText(release.formats),
  rating: ({ release }) => user.ratings.get(release.id) ?? 0,
})

const copyRecord = (request: Request, user: User, copy: Copy, release: Release) => ({
  id: release.id,
  instance_id: copy.id,
  folder_id: copy.folderId,
  rating: user.ratings.get(release.id) ?? 0,
  date_added: copy.added,
  basic_information: basicInformation(request, release),
  notes: Object.entries(copy.notes).flatMap(([id, value]) => {
    const field = user.fields.find((candidate) => candidate.id === Number(id))
    return field && (field.public || request.user === user) ? [{ field_id: field.id, value }] : []
  }),
})

function copyPage(request: Request, user: User, copies: Iterable<Copy>) {
  const entries = [...copies].flatMap((copy) => {
    const release = request.world.releases.get(copy.releaseId)
    return release ? [{ copy, release, added: copy.added }] : []
  })
  const ordered = sorted(request, entries, sortKeys(request, user), 'added', 'desc')
  const { pagination, records } = paged(request, ordered, ({ copy, release }) =>
    copyRecord(request, user, copy, release),
  )
  return ok({ pagination, releases: records })
}

function showValue(request: Request) {
  const user = ownUser(request)
  const value = collectionValue(request.world, user, user.currency)
  const text = (amount: number) => formatMoney({ amount, currency: user.currency })
  return ok({ minimum: text(value.minimum), median: text(value.median), maximum: text(value.maximum) })
}

function listFolders(request: Request) {
  const user = readable(request, 'collectionPublic')
  const counts = countBy(user.copies.values(), ({ folderId }) => [folderId])
  const record = (id: number, name: string, count: number) => ({
    id,
    name,
    count,
    resource_url: restUrl(request, `/users/${user.username}/collection/folders/${id}`),
  })
  return ok({
    folders: [
      record(ALL_FOLDER, 'All', user.copies.size),
      ...user.folders.map(({ id, name }) => record(id, name, counts.get(id) ?? 0)),
    ],
  })
}

function listFields(request: Request) {
  const user = readable(request, 'collectionPublic')
  return ok({ fields: user.fields.filter((field) => field.public || request.user === user) })
}

function listCopiesOfRelease(request: Request) {
  const user = readable(request, 'collectionPublic')
  return copyPage(request, user, copiesOf(user, pathNumber(request, 'id')))
}

function listFolder(request: Request) {
  const user = readable(request, 'collectionPublic')
  const folderId = pathNumber(request, 'folder')
  if (folderId === ALL_FOLDER) return copyPage(request, user, user.copies.values())
  ownFolder(request, user)
  const copies = [...user.copies.values()]
  return copyPage(
    request,
    user,
    copies.filter((copy) => copy.folderId === folderId),
  )
}

function addToFolder(request: Request) {
  const user = ownUser(request)
  const release = namedRelease(request)
  const copy = addCopy(request.world, user, release, ownFolder(request, user))
  const resource_url = restUrl(request, `/users/${user.username}/collection/releases/${release.id}`)
  return created({ instance_id: copy.id, resource_url })
}

/** Takes away the newest copy, whatever folder holds it. */
function removeRelease(request: Request) {
  const user = ownUser(request)
  const copy = copiesOf(user, pathNumber(request, 'id')).at(-1)
  if (!copy) throw new HttpError(404, 'This release is not in the collection.')
  removeCopy(request.world, user, copy.id)
  return noContent()
}

function removeOneCopy(request: Request) {
  const user = ownUser(request)
  removeCopy(request.world, user, ownCopy(request, user).id)
  return noContent()
}

const copyChange = z.object({
  folder_id: z.coerce.number().int().optional(),
  rating: z.int().min(0).max(5).optional(),
})

function changeCopy(request: Request) {
  const user = ownUser(request)
  const copy = ownCopy(request, user)
  const { folder_id, rating } = checked(copyChange, request.body)
  if (folder_id !== undefined) {
    if (!user.folders.some(({ id }) => id === folder_id)) throw new HttpError(404, 'Folder not found.')
    copy.folderId = folder_id
  }
  if (rating !== undefined) rate(user, namedRelease(request), rating)
  return noContent()
}

function writeField(request: Request) {
  const user = ownUser(request)
  const copy = ownCopy(request, user)
  const field = user.fields.find(({ id }) => id === pathNumber(request, 'field'))
  if (!field) throw new HttpError(404, 'Field not found.')
  const { value } = checked(z.object({ value: z.string().max(10_000) }), request.body)
  if (field.type === 'dropdown' && value && !field.options.includes(value)) {
    throw new HttpError(422, `"${value}" is not an option for "${field.name}".`)
  }
  setNote(copy, field.id, value)
  return noContent()
}

const ratingRecord = (user: User, release: Release) => ({
  username: user.username,
  release_id: release.id,
  rating: user.ratings.get(release.id) ?? 0,
})

function setRating(request: Request) {
  const user = ownUser(request)
  const release = namedRelease(request)
  const { rating } = checked(z.object({ rating: z.coerce.number().int().min(0).max(5) }), request.body)
  rate(user, release, rating)
  return created(ratingRecord(user, release))
}

function removeRating(request: Request) {
  rate(ownUser(request), namedRelease(request), 0)
  return noContent()
}

const wantRecord = (request: Request, user: User, want: Want, release: Release) => ({
  id: release.id,
  resource_url: restUrl(request, `/users/${user.username}/wants/${release.id}`),
  rating: user.ratings.get(release.id) ?? 0,
  notes: want.notes,
  date_added: want.added,
  basic_information: basicInformation(request, release),
})

function listWants(request: Request) {
  const user = readable(request, 'wantlistPublic')
  const entries = [...user.wants.values()].flatMap((want) => {
    const release = request.world.releases.get(want.releaseId)
    return release ? [{ want, release, added: want.added }] : []
  })
  const ordered = sorted(request, entries, sortKeys(request, user), 'added', 'desc')
  const { pagination, records } = paged(request, ordered, ({ want, release }) =>
    wantRecord(request, user, want, release),
  )
  return ok({ pagination, wants: records })
}

function showWant(request: Request) {
  const user = readable(request, 'wantlistPublic')
  const release = namedRelease(request)
  const want = user.wants.get(release.id)
  if (!want) throw new HttpError(404, 'This release is not in the wantlist.')
  return ok(wantRecord(request, user, want, release))
}

const wantChange = z.object({
  notes: z.string().max(10_000).optional(),
  rating: z.int().min(0).max(5).optional(),
})

function putWant(request: Request) {
  const user = ownUser(request)
  const release = namedRelease(request)
  const { notes, rating } = checked(wantChange, request.body ?? {})
  const isNew = !user.wants.has(release.id)
  const want = addWant(request.world, user, release)
  if (notes !== undefined) want.notes = notes
  if (rating !== undefined) rate(user, release, rating)
  const record = wantRecord(request, user, want, release)
  return isNew || request.method === 'PUT' ? created(record) : ok(record)
}

function deleteWant(request: Request) {
  if (!removeWant(request.world, ownUser(request), pathNumber(request, 'id'))) {
    throw new HttpError(404, 'This release is not in the wantlist.')
  }
  return noContent()
}
