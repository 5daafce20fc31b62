import { readReply } from './readReply'

const seller = { username: 'ada' }
const copy = { id: 1 }
const listing = { id: 0, release: {} }
const cartItem = { item_id: 1, release: {}, price: {} }

test.each<[what: string, path: string, body: unknown, expected: unknown]>([
  [
    'a null is a missing field',
    '/releases/1',
    { id: 1, year: null, formats: [null, { text: null }] },
    { id: 1, formats: [] },
  ],
  [
    'an entry without its record is left out',
    'https://api.example/v3/users/ada/inventory',
    { listings: [null, { ...listing, release: null }, listing], pagination: { items: 3 } },
    { listings: [listing], pagination: { items: 3 } },
  ],
  [
    'a page without its paging is the last one',
    '/users/ada/lists?page=3&per_page=20',
    { lists: [{ id: 1 }], pagination: null },
    { lists: [{ id: 1 }], pagination: { page: 3, pages: 3, items: 41 } },
  ],
  [
    'a missing list is an empty one',
    '/users/ada/friends',
    { friends: null, pagination: { items: 0 } },
    { friends: [], pagination: { items: 0 } },
  ],
  [
    'a facet without values offers none',
    '/marketplace/search?sort=price',
    { items: [copy], pagination: {}, filter_facets: [{ title: 'Format', values: null }, { values: [] }] },
    { items: [copy], pagination: {}, filter_facets: [{ title: 'Format', values: [] }] },
  ],
  ['an address with nothing filled in is still one', '/users/ada/settings/buyer/address', { name: null }, {}],
  ['an empty record is kept where it may be the answer', '/marketplace/history/1', {}, {}],
])('%s', (_, path, body, expected) => expect(readReply(path, body)).toStrictEqual(expected))

test.each<[path: string, body: unknown]>([
  ['/releases/1', {}],
  ['/releases/1', { id: null }],
  ['/users/ada/friends', {}],
  ['/users/ada/friends', { friends: null, pagination: null }],
  ['/purchases/1', { id: 1, items: null }],
  ['/settings/countries', {}],
  ['/marketplace/history/1', null],
  ['/marketplace/history/1', { message: 'Try again later.' }],
  ['/users/ada/settings/buyer/address', { message: 'Try again later.', details: [] }],
  // The buyer would pay for what the cart does not show.
  ['/cart/pages?page=1', { items: [{ seller, cart_items: [cartItem, { ...cartItem, release: null }] }] }],
  // The buyer would choose one way of shipping and pay for another.
  ['/cart/seller/ada', { seller, shipping_methods: [null, { method_id: 1, price: {} }] }],
])('a reply that does not hold what was asked for is a failure: %s %j', (path, body) =>
  expect(() => readReply(path, body)).toThrow(path),
)

// `restRoutes` has each path that the app reads. A new path gets a row in readReply.ts; only one that needs none is
// named here.
test('these paths alone may answer with anything', () => {
  const { restRoutes } = jest.requireActual<{ restRoutes: [method: string, path: string][] }>(
    '../../service/rest/restRoutes',
  )
  const takesAnything = (path: string) => {
    try {
      return Boolean(readReply(path, {}))
    } catch {
      return false
    }
  }
  const paths = restRoutes.filter(([method]) => method === 'GET').map(([, path]) => path)
  expect(paths.filter(takesAnything).sort()).toEqual([
    '/blog/release_spotlights',
    '/marketplace/history/:id',
    '/marketplace/orders/:id/feedback',
    '/oauth/identity',
    '/purchases/:id/feedback',
    '/releases/:id/rating/:name',
    '/user/count/artist/:id',
    '/user/count/master/:id',
    '/users/:name/collection/value',
    '/users/:name/wants/:id',
  ])
})
