import { z } from 'zod'
import { checked } from '../http/checked.ts'
import { created, HttpError, noContent, ok } from '../http/route.ts'
import type { Request, Route } from '../http/route.ts'
import {
  addFriend,
  addReply,
  addReview,
  contributionsOf,
  findUser,
  friendsActivity,
  removeFriend,
} from '../world/community.ts'
import { feedbackFor, standing } from '../world/market.ts'
import { markupToHtml } from '../world/markup.ts'
import { convert } from '../world/prices.ts'
import { copiesForSale, lowestPrice } from '../world/releases.ts'
import type { Activity, ListItem, Picture, Release, UserList } from '../world/types.ts'
import { namedRelease, namedUser, ownUser, pathNumber, signedIn } from './access.ts'
import { releaseSortKeys } from './databaseRoutes.ts'
import { paged, sorted } from './paging.ts'
import {
  artistsSort,
  basicInformation,
  formatRecord,
  ownCounts,
  releaseStats,
  restUrl,
  thumbnail,
  userSummary,
  webUrl,
} from './records.ts'

export const communityRoutes: Route[] = [
  ['GET', '/users/:name/friends', listFriends],
  ['POST', '/users/:name/friends', befriend],
  ['DELETE', '/users/:name/friends', unfriend],
  ['GET', '/users/:name/friends/activity', listActivity],
  ['GET', '/users/:name/lists', listLists],
  ['GET', '/lists/:id', showList],
  ['GET', '/users/:name/contributions', listContributions],
  ['GET', '/users/:name/feedback/:role', listFeedback],
  ['POST', '/releases/:id/reviews', review],
  ['POST', '/reviews/:id/replies', reply],
]

function person(request: Request, username: string) {
  const user = findUser(request.world, username)
  return user ? userSummary(request, user) : { username, avatar_url: '' }
}

// Friends

function listFriends(request: Request) {
  const friends = [...ownUser(request).friends].reverse()
  const { pagination, records } = paged(request, friends, ([name, added]) => ({
    user: person(request, name),
    added,
  }))
  return ok({ pagination, friends: records })
}

const friendBody = z.object({ username: z.string().min(1) })

function befriend(request: Request) {
  const user = ownUser(request)
  const { username } = checked(friendBody, request.body)
  const friend = findUser(request.world, username)
  if (!friend) throw new HttpError(404, `${username} does not exist.`)
  if (friend === user) throw new HttpError(422, 'You cannot be your own friend.')
  addFriend(user, friend)
  return created({ user: person(request, friend.username) })
}

function unfriend(request: Request) {
  const user = ownUser(request)
  const { username } = checked(friendBody, request.body)
  if (!removeFriend(user, username)) throw new HttpError(404, `${username} is not on your friends list.`)
  return noContent()
}

const activityTypes: Record<Activity['type'], string> = {
  collection: 'add_collection',
  wantlist: 'add_wantlist',
  review: 'review',
  submission: 'add_release',
}

function listActivity(request: Request) {
  const activity = friendsActivity(request.world, ownUser(request))
  return ok({
    activity: activity.flatMap(({ username, type, releaseId, at }) => {
      const release = request.world.releases.get(releaseId)
      if (!release) return []
      return [
        {
          type: activityTypes[type],
          date: at,
          user: person(request, username),
          release: {
            id: release.id,
            title: release.title,
            artist: artistsSort(request, release),
            thumb: thumbnail(request, release.images),
            resource_url: restUrl(request, `/releases/${release.id}`),
          },
        },
      ]
    }),
  })
}

// Lists

function listRecord(request: Request, list: UserList) {
  const { world, origin } = request
  const images = list.items.map((item) => itemSubject(request, item)?.images ?? [])
  return {
    id: list.id,
    name: list.name,
    description: list.description,
    description_html: markupToHtml(world, list.description, origin),
    image_url: thumbnail(request, images.find(({ length }) => length > 0) ?? []),
    public: list.public,
    date_added: list.created,
    date_changed: list.modified,
    user: person(request, list.username),
    resource_url: restUrl(request, `/lists/${list.id}`),
    uri: `${origin}/lists/${list.id}`,
  }
}

function listLists(request: Request) {
  const owner = namedUser(request)
  const lists = [...request.world.lists.values()]
    .filter((list) => list.username === owner.username && (list.public || request.user === owner))
    .sort((a, b) => b.modified.localeCompare(a.modified))
  const { pagination, records } = paged(request, lists, (list) => listRecord(request, list))
  return ok({ pagination, lists: records })
}

function showList(request: Request) {
  const list = request.world.lists.get(pathNumber(request, 'id'))
  if (!list || (!list.public && list.username !== request.user?.username)) {
    throw new HttpError(404, 'List not found.')
  }
  const { pagination, records } = paged(request, list.items, (item) => itemRecord(request, item))
  return ok({ pagination, list: { ...listRecord(request, list), items: records.filter(Boolean) } })
}

/** What an entry of a list is about; nothing when it is gone. */
function itemSubject(
  request: Request,
  { kind, id }: ListItem,
): { name: string; title: string; images: Picture[]; releaseIds: Iterable<number> } | undefined {
  const { world } = request
  if (kind === 'artist' || kind === 'label') {
    const isArtist = kind === 'artist'
    const entity = (isArtist ? world.artists : world.labels).get(id)
    const releaseIds = (isArtist ? world.index.releasesByArtist : world.index.releasesByLabel).get(id) ?? []
    return entity && { name: entity.name, title: entity.name, images: entity.images, releaseIds }
  }
  const entity = (kind === 'release' ? world.releases : world.masters).get(id)
  if (!entity) return undefined
  const master = kind === 'master' ? world.masters.get(id) : undefined
  return {
    name: entity.title,
    title: `${artistsSort(request, entity)} - ${entity.title}`,
    images: world.releases.get(master?.keyReleaseId ?? id)?.images ?? [],
    releaseIds: master?.releaseIds ?? [id],
  }
}

function itemRecord(request: Request, item: ListItem) {
  const subject = itemSubject(request, item)
  if (!subject) return undefined
  return {
    id: item.id,
    type: item.kind,
    name: subject.name,
    display_title: subject.title,
    comment: item.comment,
    image_url: thumbnail(request, subject.images),
    uri: webUrl(request, item.kind, item.id, subject.name),
    resource_url: restUrl(request, `/${item.kind}s/${item.id}`),
    stats: { user: ownCounts(request, subject.releaseIds) },
  }
}

// Contributions

function listContributions(request: Request) {
  const releases = contributionsOf(request.world, namedUser(request))
  const ordered = sorted<Release>(
    request,
    releases,
    { added: ({ added }) => Date.parse(added), ...releaseSortKeys(request) },
    'added',
    'desc',
  )
  const { pagination, records } = paged(request, ordered, (release) => {
    const lowest = lowestPrice(request.world, release.id)
    const currency = request.user?.currency ?? 'USD'
    return {
      ...basicInformation(request, release),
      artists_sort: artistsSort(request, release),
      formats: release.formats.map((format) => ({
        ...formatRecord(format),
        description: format.descriptions,
      })),
      date_added: release.added,
      stats: releaseStats(request, release),
      copiesForSale: copiesForSale(request.world, release.id),
      lowestForSalePrice: lowest && { ...lowest, converted: convert(lowest, currency) },
    }
  })
  return ok({ pagination, contributions: records })
}

// Feedback

const ratings: Record<string, number> = { positive: 1, neutral: 0, negative: -1 }

function listFeedback(request: Request) {
  const { world, params, query } = request
  const { username } = namedUser(request)
  const role = params['role']
  if (role !== 'buyer' && role !== 'seller') throw new HttpError(404, 'Feedback is for buyer or seller.')
  const filter = query.get('rating')
  if (filter && !Object.hasOwn(ratings, filter)) {
    throw new HttpError(400, 'rating must be positive, neutral or negative.')
  }
  const entries = feedbackFor(world, username, role).filter(
    ({ rating }) => !filter || rating === ratings[filter],
  )
  const { pagination, records } = paged(request, entries, ({ rating, comment, at, from }) => ({
    rating,
    comment,
    ts: at,
    user: person(request, from),
  }))
  const { positive, neutral, negative } = standing(world, username, role)
  return ok({ pagination, items: records, count: { positive, neutral, negative } })
}

// Reviews

const commentBody = z.object({ comment: z.string().trim().min(1, 'Write something first').max(10_000) })

function review(request: Request) {
  const user = signedIn(request)
  const release = namedRelease(request)
  const { comment } = checked(commentBody, request.body)
  const { id, created: at } = addReview(request.world, release, user, comment)
  return created({ id, review_plaintext: comment, date_added: at, user: person(request, user.username) })
}

function reply(request: Request) {
  const user = signedIn(request)
  const reviewed = request.world.reviews.get(pathNumber(request, 'id'))
  if (!reviewed) throw new HttpError(404, 'Review not found.')
  const { comment } = checked(commentBody, request.body)
  const { id, created: at } = addReply(request.world, reviewed, user, comment)
  return created({ id, review_plaintext: comment, date_added: at, user: person(request, user.username) })
}
