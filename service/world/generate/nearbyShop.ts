import { addUser } from '../community.ts'
import { addListing } from '../market.ts'
import { createRandom } from '../random.ts'
import { listingsOf } from '../releases.ts'
import { createShop } from '../shops.ts'
import type { World } from '../types.ts'

const NEARBY = ['Austria', 'Germany', 'Switzerland', 'Italy', 'Czechia', 'Hungary', 'Slovenia']

const COMMENTS =
  'Plays through without a skip, with light crackle between the first two tracks. The sleeve has ring wear on the ' +
  'back, a small split at the top seam and the name of an earlier owner in pencil. Comes with the printed inner ' +
  'sleeve and a new outer one.'

/** A seller who ships only to the neighbouring countries, and has much to say about each copy. */
export function addNearbyShop(world: World, now: Date) {
  const random = createRandom(43_1020)
  const daysAgo = (days: number) => new Date(now.getTime() - days * 86_400_000).toISOString()
  const shop = createShop('EUR', 'Austria', 80)
  const { username } = addUser(world, {
    username: 'alpine_vinyl',
    passwordHash: null,
    email: 'alpinevinyl@mail.example',
    location: 'Innsbruck',
    registered: daysAgo(900),
    country: 'Austria',
    currency: 'EUR',
    seller: {
      ...shop,
      shipping: shop.shipping.slice(0, 1).map((method) => ({ ...method, countries: NEARBY })),
    },
  })

  // Beside copies of other sellers, and on nobody's wantlist.
  const users = [...world.users.values()]
  const offered = [...world.releases.keys()].filter((id) => listingsOf(world, id).length > 2)
  const unwanted = offered.filter((id) => !users.some(({ wants }) => wants.has(id)))
  for (const [index, id] of random.some(unwanted, 6).entries())
    addListing(world, {
      ...random.pick(listingsOf(world, id)),
      seller: username,
      price: { amount: random.int(40, 90), currency: 'EUR' },
      comments: COMMENTS,
      posted: daysAgo([0.2, 3, 12, 100, 200, 500][index] ?? 0),
    })
}
