import { countryName } from './countries.ts'
import { convert, rounded, sum } from './prices.ts'
import type { Currency, Listing, Money, Seller, ShippingMethod, Tax, User } from './types.ts'

/** The usual settings of a seller, who may offer free shipping for large orders. */
export function createShop(currency: Currency, country: string, freeFromDollars = 0): Seller {
  const price = (dollars: number): Money => {
    const { amount } = convert({ amount: dollars, currency: 'USD' }, currency)
    return { amount: currency === 'JPY' ? Math.round(amount) : Math.round(amount * 2) / 2, currency }
  }
  return {
    currency,
    terms:
      'Payment within 4 days, please.\nRecords are cleaned and graded under bright light. Returns are accepted within 14 days if I graded wrongly.',
    shippingTerms:
      'I ship twice a week in sturdy record mailers, with the record outside the sleeve on request.',
    shipping: [
      {
        id: 1,
        name: 'Standard',
        countries: [countryName(country)],
        price: price(5),
        pricePerFurtherItem: price(0.5),
        delivery: '3 to 6 working days',
      },
      {
        id: 2,
        name: 'Tracked parcel',
        countries: [],
        price: price(16),
        pricePerFurtherItem: price(1.5),
        delivery: '7 to 15 working days',
      },
    ],
    minimumOrder: 0,
    paymentMethod: 'paypal_commerce',
    freeShippingFrom: Math.ceil(price(freeFromDollars).amount / 5) * 5,
    acceptsOffers: true,
    suspended: false,
  }
}

/** Whoever lists a first record for sale gets a shop with the usual settings. */
export const shopOf = (user: User): Seller => (user.seller ??= createShop(user.currency, user.country))

/** Where parcels to a user go. */
export const destinationOf = ({ address, country }: User) => address.country || countryName(country)

export const methodsTo = (shop: Seller, destination: string): ShippingMethod[] =>
  shop.shipping.filter(({ countries }) => countries.length === 0 || countries.includes(destination))

type Goods = Pick<Listing, 'price' | 'formatQuantity'>[]

/** What the method costs for these items of one seller. */
export function shippingPrice(shop: Seller, method: ShippingMethod, goods: Goods): Money {
  const { currency } = shop
  const subtotal = sum(
    goods.map(({ price }) => price),
    currency,
  )
  if (shop.freeShippingFrom > 0 && subtotal.amount >= shop.freeShippingFrom) return { amount: 0, currency }
  const pieces = goods.reduce((count, { formatQuantity }) => count + Math.max(1, formatQuantity), 0)
  const amount = method.price.amount + method.pricePerFurtherItem.amount * (pieces - 1)
  return { amount: rounded(amount, currency), currency }
}

const salesTaxes: Record<string, Record<string, number>> = {
  'United States': { 'Sales tax': 0.06 },
  Canada: { GST: 0.05, PST: 0.07 },
  Australia: { GST: 0.1 },
}

/** The taxes that the service collects for the country to which the parcel goes. */
export const taxesOn = ({ amount, currency }: Money, destination: string): Tax[] =>
  Object.entries(salesTaxes[destination] ?? {}).map(([name, rate]) => ({
    name,
    price: { amount: rounded(amount * rate, currency), currency },
  }))
