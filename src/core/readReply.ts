import { isThere, withoutNulls } from './withoutNulls'

/** Returns the value in the form that the app uses; undefined when it lacks something that no screen can do without. */
type Reader = (value: unknown, path?: string) => unknown

const something: Reader = (value) => value ?? undefined

const record =
  (fields: Record<string, Reader> = {}) =>
  (value: unknown): Record<string, unknown> | undefined => {
    if (typeof value !== 'object' || value === null || Array.isArray(value)) return undefined
    const held = new Map<string, unknown>(Object.entries(value))
    for (const [name, read] of Object.entries(fields)) {
      const field = read(held.get(name))
      if (field === undefined) return undefined
      held.set(name, field)
    }
    return Object.fromEntries(held)
  }

/** Leaves out incomplete entries. A missing list is an empty one. */
const list =
  (entry: Reader): Reader =>
  (value) =>
    Array.isArray(value) ? value.map((one) => entry(one)).filter(isThere) : []

/** Returns 0 if the path has no such parameter. */
export const numberInQuery = (path: string, key: string) =>
  Number(new RegExp(`[?&]${key}=(\\d+)`).exec(path)?.[1] ?? 0)

/**
 * For a page of a list. Without `pagination` it counts as the last page, and the rows up to its end as the total. With
 * neither the list nor `pagination` the reply counts as a failure.
 */
const page =
  (name: string, entry: Reader, fields: Record<string, Reader> = {}): Reader =>
  (value, path = '') => {
    const given = record()(value)
    const whole = record({ [name]: list(entry), ...fields })(value)
    if (isThere(given?.['pagination'])) return whole
    if (!isThere(given?.[name])) return undefined
    const number = numberInQuery(path, 'page') || 1
    const items = (number - 1) * numberInQuery(path, 'per_page') + [whole?.[name]].flat().length
    return whole && { ...whole, pagination: { page: number, pages: number, items } }
  }

/** For a reply that is nothing but a list. */
const bareList =
  (entry: Reader): Reader =>
  (value) =>
    Array.isArray(value) ? list(entry)(value) : undefined

/** For lists in which no entry may be missing: a null or broken one makes the whole list unusable. */
const wholeList =
  (entry: Reader): Reader =>
  (value) =>
    Array.isArray(value) && value.every((one) => isThere(entry(one))) ? value : undefined

const optional =
  (read: Reader): Reader =>
  (value) =>
    isThere(value) ? read(value) : null

const withId = record({ id: something })
const user = record({ username: something })
const facets = (fields: Record<string, Reader>) =>
  optional(list(record({ ...fields, values: list(record()) })))
// Here a filter is sent under its group's id, in the marketplace search under its title.
const filter_facets = facets({ id: something, title: something })

const listing = record({ id: something, release: record() })
const offer = record({ id: something, item: record({ release: record() }) })
const collected = record({ basic_information: record() })
// A copy can't be changed without its own number.
const ownCopy = record({ instance_id: something, basic_information: record() })

// Without its items, a sale would pass for an empty one.
const sale = record({ id: something, items: bareList(record()) })

// The buyer pays for all that the cart holds, and so must see it all.
const cartItem = record({ item_id: something, release: record(), price: record() })
// A shipping method is chosen by its place, which is the same in the cart and in the seller's own list.
const shipping_methods = optional(wholeList(record({ price: record() })))
const cartOrder = record({ seller: user, cart_items: wholeList(cartItem), shipping_methods })

/** The first row whose path fits counts. A path without a row may answer with anything but null. */
const replies: [path: string, read: Reader][] = [
  ['/releases/{id}', withId],
  ['/masters/{id}', withId],
  ['/masters/{id}/versions', page('versions', withId)],
  ['/artists/{id}', withId],
  ['/artists/{id}/releases', page('releases', withId)],
  ['/labels/{id}', withId],
  ['/labels/{id}/releases', page('releases', withId)],
  ['/database/search', page('results', withId, { filter_facets })],

  ['/marketplace/listings/{id}', listing],
  ['/marketplace/search', page('items', withId, { filter_facets: facets({ title: something }) })],
  ['/marketplace/mywants', page('items', withId, { filter_facets })],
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
  ['/cart/seller/{name}', record({ seller: record(), payment_methods: list(something), shipping_methods })],
  ['/offers', page('items', offer)],
  ['/offers/buyer', page('items', offer)],
  ['/offers/{id}', offer],

  ['/purchases', page('items', withId)],
  ['/purchases/{id}', sale],
  ['/purchases/{id}/timeline', record({ timeline: list(record()) })],
  ['/marketplace/orders', page('orders', withId)],
  ['/marketplace/orders/{id}', sale],
  ['/marketplace/orders/{id}/messages', page('messages', record())],
  ['/marketplace/orders/{id}/refund', record()],

  ['/users/{name}', user],
  ['/users/{name}/settings/buyer/address', record()],
  ['/users/{name}/inventory', page('listings', listing)],
  ['/users/{name}/wants', page('wants', collected)],
  ['/users/{name}/collection/releases/{id}', page('releases', ownCopy)],
  ['/users/{name}/collection/folders', record({ folders: list(withId) })],
  ['/users/{name}/collection/folders/{id}/releases', page('releases', collected)],
  ['/users/{name}/collection/fields', record({ fields: list(withId) })],
  ['/users/{name}/friends', page('friends', record({ user }))],
  ['/users/{name}/friends/activity', page('activity', record({ user, release: record() }))],
  ['/users/{name}/lists', page('lists', withId)],
  ['/users/{name}/contributions', page('contributions', withId)],
  ['/users/{name}/feedback/{role}', page('items', record())],
  ['/lists/{id}', record({ list: record({ items: list(withId) }) })],
  ['/messages', page('items', withId)],
  ['/messages/{id}', withId],

  ['/settings/currencies', bareList(record({ abbreviation: something }))],
  ['/settings/countries', bareList(record({ code: something, name: something }))],
  ['/settings/countries/{code}/regions', bareList(record({ name: something }))],
]

const rows = replies.map(([path, read]) => ({
  fits: new RegExp(`^(https?://[^/]+)?(/v3)?${path.replace(/\{\w+\}/g, '[^/?]+')}(\\?|$)`),
  read: (body: unknown, at?: string) => (isEmptyRecord(body) ? undefined : read(body, at)),
}))

/**
 * Cleans up the reply to a read: removes nulls, and list entries without their record. Throws when the reply does not
 * hold what was asked for.
 */
export function readReply<Body>(path: string, body: Body): Body
export function readReply(path: string, body: unknown): unknown {
  const { read = something } = rows.find(({ fits }) => fits.test(path)) ?? {}
  const whole = isErrorText(body) ? undefined : read(body, path)
  if (whole === undefined) throw new Error(`The reply to ${path} does not hold what was asked for.`)
  return withoutNulls(whole)
}

/** Some errors come with a success status, and with nothing but their text. */
const isErrorText = (body: unknown) =>
  typeof body === 'object' &&
  body !== null &&
  ('message' in body || 'error' in body) &&
  Object.keys(body).every((name) => /^(message|errors?|details?|code|status)$/.test(name))

const isEmptyRecord = (body: unknown) =>
  typeof body === 'object' && body !== null && !Array.isArray(body) && Object.keys(body).length === 0
