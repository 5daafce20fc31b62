import { addWant } from '../collections.ts'
import { addUser } from '../community.ts'
import { createRandom } from '../random.ts'
import { createShop, methodsTo, shopOf } from '../shops.ts'
import type { Address, World } from '../types.ts'

const SELLERS_IN_CART = 7
const GONE = 5

const address: Address = {
  name: 'Maya Tremblay',
  address1: '48 Water Street',
  address2: 'Unit 5',
  city: 'Vancouver',
  country: 'Canada',
  state: 'British Columbia',
  postalCode: 'V6B 1A4',
  phone: '5550148211',
  paypalEmail: 'shopper@pay.example',
  acceptsBuyerPolicy: true,
}

/**
 * A buyer who pays two taxes and whose cart fills two pages, and one who is suspended. The cart's second seller has a
 * minimum order that it does not reach, and the third takes only PayPal's own page.
 */
export function addShoppers(world: World, now: Date) {
  const random = createRandom(20020917)
  const registered = new Date(now.getTime() - 800 * 86_400_000).toISOString()
  const join = (username: string) =>
    addUser(world, {
      username,
      passwordHash: null,
      email: `${username}@mail.example`,
      registered,
      country: 'Canada',
      currency: 'CAD',
      address: { ...address },
    })
  const shopper = join('shopper')
  join('suspended').seller = { ...createShop('CAD', 'Canada'), suspended: true }

  const forSale = [...world.listings.values()].filter(({ status }) => status === 'FOR_SALE')
  const stocks = [...world.users.values()]
    .filter(({ seller }) => seller && methodsTo(seller, address.country).length > 0)
    .map((seller) => ({ seller, stock: forSale.filter((listing) => listing.seller === seller.username) }))
    .filter(({ stock }) => stock.length >= 2)
  const orders = [
    ...stocks.filter(({ seller }) => seller.username === 'seller'),
    ...stocks.slice(1 - SELLERS_IN_CART),
  ].map(({ seller, stock }, place) => ({ shop: shopOf(seller), items: random.some(stock, place ? 1 : 2) }))

  // The cart shows the seller of the newest item first.
  for (const { items } of [...orders].reverse()) for (const { id } of items) shopper.cart.add(id)
  for (const { releaseId } of random.some(forSale, GONE)) shopper.goneFromCart.add(releaseId)

  const [first, second, third] = orders
  for (const { releaseId } of first?.items ?? []) {
    const release = world.releases.get(releaseId)
    if (!release) continue
    // The release's number of wants already includes this one.
    const { want } = release
    addWant(world, shopper, release, '', registered)
    release.want = want
  }
  if (second) second.shop.minimumOrder = Math.ceil((second.items[0]?.price.amount ?? 0) * 0.15) * 10
  if (third) third.shop.paymentMethod = 'paypal'
}
