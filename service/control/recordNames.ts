import type { World } from '../world/types.ts'

/**
 * By id, a name for each record whose id is a sequential number. Adding a record changes all later ids, but not the names,
 * except for the numbers that tell identical ones apart.
 */
export function recordNames(world: World): Record<string, string> {
  const titleOf = (releaseId = 0) => world.releases.get(releaseId)?.title ?? ''
  const listingTitle = (id: number) => titleOf(world.listings.get(id)?.releaseId)
  const users = [...world.users.values()]
  const dayOf = (time: string) => time.slice(0, 10)
  const names: Record<string, string> = Object.fromEntries([
    ...users.map(({ id, username }) => [id, username]),
    ...users.flatMap(({ copies }) =>
      [...copies.values()].map(({ id, releaseId, added }) => [id, `${titleOf(releaseId)}, ${dayOf(added)}`]),
    ),
    ...users.flatMap(({ wants }) => [...wants.values()].map(({ id, releaseId }) => [id, titleOf(releaseId)])),
    ...[...world.reviews.values()].flatMap((review) =>
      [review, ...review.replies].map(({ id, username }) => [
        id,
        `${username}, ${titleOf(review.releaseId)}`,
      ]),
    ),
    ...[...world.lists.values()].map(({ id, name }) => [id, name]),
    ...[...world.messages.values()].map(({ id, subject }) => [id, subject]),
    ...[...world.listings.values()].map(({ id, seller }) => [id, `${listingTitle(id)}, ${seller}`]),
    ...[...world.offers.values()].map(({ id, listingId, buyer }) => [
      id,
      `${listingTitle(listingId)}, ${buyer}`,
    ]),
    ...[...world.orders.values()].map(({ id, buyer, seller, created }) => [
      id,
      `${buyer} from ${seller}, ${dayOf(created)}`,
    ]),
  ])
  const counts = new Map<string, number>()
  for (const [id, name] of Object.entries(names)) {
    const count = (counts.get(name) ?? 0) + 1
    counts.set(name, count)
    if (count > 1) names[id] = `${name} #${count}`
  }
  return names
}
