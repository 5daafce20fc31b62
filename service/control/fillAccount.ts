import { addCopy, addWant, removeCopy, removeWant } from '../world/collections.ts'
import { addUser, findUser } from '../world/community.ts'
import { ensureReleases } from '../world/releases.ts'
import type { User, World } from '../world/types.ts'

const MINUTE = 60_000

/** Gives an account exactly this many copies and wanted releases. Creates the account if there is none. */
export function fillAccount(world: World, username: string, collection: number, wantlist: number): User {
  const user =
    findUser(world, username) ??
    addUser(world, { username, passwordHash: null, email: `${username}@mail.example` })
  for (const id of user.copies.keys()) removeCopy(world, user, id)
  for (const id of user.wants.keys()) removeWant(world, user, id)

  ensureReleases(world, Math.max(collection, wantlist))
  const releases = [...world.releases.values()]
  const now = Date.now()
  const added = (i: number, count: number) => new Date(now - (count - i) * MINUTE).toISOString()
  releases
    .slice(0, collection)
    .forEach((release, i) => addCopy(world, user, release, 1, added(i, collection)))
  // From the other end, so that small lists do not overlap.
  const wanted = releases.slice(releases.length - wantlist)
  wanted.forEach((release, i) => addWant(world, user, release, '', added(i, wantlist)))
  return user
}
