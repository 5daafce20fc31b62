import { isThere, withoutNulls } from './withoutNulls'

/** Gives the value back as it is to be used; undefined when it lacks something that no screen can do without. */
type Reader = (value: unknown) => unknown

const something: Reader = (value) => value ?? undefined

const record =
  (fields: Record<string, Reader> = {}): Reader =>
  (value) => {
    if (typeof value !== 'object' || value === null || Array.isArray(value)) return undefined
    const held = new Map<string, unknown>(Object.entries(value))
    for (const [name, read] of Object.entries(fields)) {
      const field = read(held.get(name))
      if (field === undefined) return undefined
      held.set(name, field)
    }
    return Object.fromEntries(held)
  }

/** Leaves out the entries that are not whole. A missing list is an empty one. */
const list =
  (entry: Reader): Reader =>
  (value) =>
    Array.isArray(value) ? value.map(entry).filter(isThere) : []

/** For a reply that is nothing but a list. */
const bareList =
  (entry: Reader): Reader =>
  (value) =>
    Array.isArray(value) ? list(entry)(value) : undefined

/** For lists of which no record may be left out: one broken entry spoils them. */
const wholeList =
  (entry: Reader): Reader =>
  (value) =>
    Array.isArray(value) && value.filter(isThere).every((one) => isThere(entry(one))) ? value : undefined

const optional =
  (read: Reader): Reader =>
  (value) =>
    isThere(value) ? read(value) : null

const withId = record({ id: something })
const user = record({ username: something })
const filter_facets = optional(list(record({ id: something, values: list(record()) })))

const listing = record({ id: something, release: record(), price: record(), seller: record() })
const copies = record({ items: list(record({ item_price: record(), seller: record() })), filter_facets })
const offer = record({ id: something, price: record(), item: record({ price: record(), release: record() }) })
const collected = record({ releases: list(record({ instance_id: something, basic_information: record() })) })

// The buyer pays for all that the cart holds, and so must see it all.
const cartItem = record({ item_id: something, release: record(), price: record() })
const cartOrder = record({ seller: user, cart_items: wholeList(cartItem) })

/** The first row whose path fits counts. A path without a row may answer with anything but null. */
const replies: [path: string, read: Reader][] = [
  ['/releases/{id}', withId],
  ['/masters/{id}', withId],
  ['/masters/{id}/versions', record({ versions: list(withId) })],
  ['/artists/{id}', withId],
  ['/artists/{id}/releases', record({ releases: list(withId) })],
  ['/labels/{id}', withId],
  ['/labels/{id}/releases', record({ releases: list(withId) })],
  ['/database/search', record({ results: list(withId), filter_facets })],

  ['/marketplace/listings/{id}', listing],
  ['/marketplace/search', copies],
  ['/marketplace/mywants', copies],
  ['/marketplace/modified-cart', record({ releases: list(withId) })],
  [
    '/marketplace/shipping/policies',
    record({
      policies: list(
        record({ countries: list(something), methods: list(record({ ranges: list(record()) })) }),
      ),
    }),
  ],
  ['/cart/pages', record({ items: wholeList(cartOrder) })],
  ['/cart/seller/{name}', record({ seller: record(), payment_methods: list(something) })],
  ['/offers', record({ items: list(offer) })],
  ['/offers/buyer', record({ items: list(offer) })],
  ['/offers/{id}', offer],

  ['/purchases', record({ items: list(withId) })],
  ['/purchases/{id}', withId],
  ['/purchases/{id}/timeline', record({ timeline: list(record()) })],
  ['/marketplace/orders', record({ orders: list(withId) })],
  ['/marketplace/orders/{id}', withId],
  ['/marketplace/orders/{id}/messages', record({ messages: list(record()) })],
  ['/marketplace/orders/{id}/refund', record()],

  ['/users/{name}', user],
  ['/users/{name}/settings/buyer/address', record()],
  ['/users/{name}/inventory', record({ listings: list(listing) })],
  ['/users/{name}/wants', record({ wants: list(record({ basic_information: record() })) })],
  ['/users/{name}/collection/releases/{id}', collected],
  ['/users/{name}/collection/folders', record({ folders: list(withId) })],
  ['/users/{name}/collection/folders/{id}/releases', collected],
  ['/users/{name}/collection/fields', record({ fields: list(withId) })],
  ['/users/{name}/friends', record({ friends: list(record({ user })) })],
  ['/users/{name}/friends/activity', record({ activity: list(record({ user, release: record() })) })],
  ['/users/{name}/lists', record({ lists: list(withId) })],
  ['/users/{name}/contributions', record({ contributions: list(withId) })],
  ['/users/{name}/feedback/{role}', record({ items: list(record({ user })) })],
  ['/lists/{id}', record({ list: record({ items: list(withId) }) })],
  ['/messages', record({ items: list(withId) })],
  ['/messages/{id}', withId],

  ['/settings/currencies', bareList(record({ abbreviation: something }))],
  ['/settings/countries', bareList(record({ code: something, name: something }))],
  ['/settings/countries/{code}/regions', bareList(record({ name: something }))],
]

const rows = replies.map(([path, read]) => ({
  fits: new RegExp(`^(https?://[^/]+)?(/v3)?${path.replace(/\{\w+\}/g, '[^/?]+')}(\\?|$)`),
  read: (body: unknown) => (isEmptyRecord(body) ? undefined : read(body)),
}))

/**
 * The reply to a read, made sound: without nulls, and without the entries of its lists that lack what they are about.
 * Throws when it does not hold what was asked for.
 */
export function readReply<Body>(path: string, body: Body): Body
export function readReply(path: string, body: unknown): unknown {
  const { read = something } = rows.find(({ fits }) => fits.test(path)) ?? {}
  const whole = read(body)
  if (whole === undefined) throw new Error(`The reply to ${path} does not hold what was asked for.`)
  return withoutNulls(whole)
}

const isEmptyRecord = (body: unknown) =>
  typeof body === 'object' && body !== null && !Array.isArray(body) && Object.keys(body).length === 0
