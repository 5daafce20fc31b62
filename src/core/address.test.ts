import { address } from './address'

test.each([
  [
    'a name as one path piece',
    address('/users/{name}/wants', { name: 'a/b?c#d é' }),
    '/users/a%2Fb%3Fc%23d%20%C3%A9/wants',
  ],
  ['a name that would climb', address('/users/{name}/wants', { name: '..' }), '/users/%252E%252E/wants'],
  [
    'plain query values',
    address('/x', { status: 'For Sale', q: 'a&b=c%20' }),
    '/x?status=For%20Sale&q=a%26b%3Dc%2520',
  ],
  [
    'only given values',
    address('/x', { page: 0, q: '', sort: undefined, id: null, all: false }),
    '/x?page=0&q=&all=false',
  ],
  ['path and query', address('/lists/{id}', { page: 2, id: 7 }), '/lists/7?page=2'],
  ['a template with a query', address('/x?a=1', { b: 2 }), '/x?a=1&b=2'],
  [
    'a ready address',
    address('https://api.example/v3/x?q=For%20Sale&page=2'),
    'https://api.example/v3/x?q=For%20Sale&page=2',
  ],
])('encodes %s', (_, built, expected) => {
  expect(built).toBe(expected)
})
