import { addBarcodes } from './generate/barcodes.ts'
import { createCatalogue } from './generate/catalogue.ts'
import { addEvergreen } from './generate/evergreen.ts'
import { addLongCareer } from './generate/longCareer.ts'
import { createMembers } from './generate/members.ts'
import { addNearbyShop } from './generate/nearbyShop.ts'
import { addOddReleases } from './generate/oddReleases.ts'
import { addListingsAndOffers } from './generate/offers.ts'
import { addPeople } from './generate/people.ts'
import { addUndatedWants } from './generate/undatedWants.ts'
import { addRareOrders } from './generate/rareOrders.ts'
import { createRandom } from './random.ts'
import { addRelease } from './releases.ts'
import { createGenres } from './generate/scenes.ts'
import { addShoppers } from './generate/shoppers.ts'
import { createStaffMail } from './generate/staffMail.ts'
import type { World } from './types.ts'

const SEED = 19770423

/** The same world each time, but for its dates: the last entries are always a few minutes old. */
export function createWorld(now = new Date()): World {
  const random = createRandom(SEED)
  const world: World = {
    ...createGenres(),
    artists: new Map(),
    labels: new Map(),
    releases: new Map(),
    masters: new Map(),
    reviews: new Map(),
    users: new Map(),
    listings: new Map(),
    orders: new Map(),
    payments: new Map(),
    offers: new Map(),
    messages: new Map(),
    oldFeedback: [],
    lists: new Map(),
    spotlights: [],
    blog: [],
    nextId: 3_000_000,
    index: {
      releasesByArtist: new Map(),
      releasesByLabel: new Map(),
      listingsByRelease: new Map(),
      reviewsByRelease: new Map(),
      searchText: new Map(),
    },
  }
  createCatalogue(world, random, now)
  for (const release of world.releases.values()) addRelease(world, release)
  createMembers(world, random, now)
  createEditorial(world, now)
  addEvergreen(world, now)
  createStaffMail(world, now)
  addOddReleases(world, now)
  addBarcodes(world)
  addPeople(world, now)
  addRareOrders(world, now)
  addUndatedWants(world)
  addListingsAndOffers(world, now)
  addShoppers(world, now)
  addNearbyShop(world, now)
  addLongCareer(world, now)
  return world
}

/** All parts of the service hold the same world object, so a reset fills it anew. */
export const resetWorld = (world: World) => Object.assign(world, createWorld())

function createEditorial(world: World, now: Date) {
  const releases = [...world.releases.values()].sort((a, b) => b.want - a.want)
  const titles = ['Staff picks for slow evenings', 'Reissues worth the wait', 'Ten records from small rooms']
  const seen = new Set<string>()
  const fresh = releases.filter(({ title }) => !seen.has(title) && seen.add(title))
  world.spotlights = titles.map((title, i) => ({
    id: i + 1,
    title,
    releaseIds: fresh.slice(i * 12, i * 12 + 12).map(({ id }) => id),
  }))
  const articles = [
    [
      'How to store records so that they outlive you',
      'Upright, out of the sun and never too tight: what archivists do with shellac also helps at home. We asked three of them for their rules and for the mistakes that they see most often.',
    ],
    [
      'The pressing plant that runs on Sundays',
      'Twice a month a small plant opens its doors and lets visitors press their own copy. We took the early train and came home with warm vinyl.',
    ],
    [
      'Five sleeves, one printer: a visit to the proof room',
      'Spot colours, die cuts and a paper that is no longer made. A printer shows the proofs that nobody was meant to see.',
    ],
    [
      'Where to start with dub',
      'Bass, echo and empty space: ten records that explain the idea better than any text could.',
    ],
  ] as const
  world.blog = articles.map(([title, text], i) => ({
    id: i + 1,
    title,
    text,
    picture: { kind: 'article', id: i + 1, number: 0, width: 800, height: 450 },
    published: new Date(now.getTime() - (i * 6 + 1) * 86_400_000).toISOString(),
  }))
}
