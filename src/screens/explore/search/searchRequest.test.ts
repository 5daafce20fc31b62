import { answer, requests } from '@/state/testServer'
import { createURL, getAllSearchQuery } from './searchRequest'

jest.mock('@/platform/outside')
jest.mock('@/core/restClient', () => jest.requireActual('@/state/testServer').restClient)

const FIRST = '/database/search?page=1&per_page=20'

test('the address holds filters, text, sort and type in this order, each encoded once', () => {
  expect(createURL('', [{ id: 1, name: '', selected: true }], [], [])).toBe(FIRST)
  expect(
    createURL(
      'a&b #1',
      [{ id: 5, name: '', value: 'date_added&sort_order=desc', selected: true }],
      [{ label: '', value: 'master', selected: true }],
      [
        { title: 'Genre', value: 'Funk%20%2F%20Soul' },
        { title: 'Genre', value: '100% Pop' },
        { title: 'A&b=c', value: 'x' },
      ],
    ),
  ).toBe(
    `${FIRST}&genre=Funk%20%2F%20Soul&genre=100%25%20Pop&a%26b%3Dc=x&q=a%26b%20%231&sort=date_added&sort_order=desc&type=master`,
  )
})

test.each([
  [200, 'fulfilled'],
  [401, 'rejected'],
  [204, 'rejected'],
])('answered with %j the request is %s', async (answered, status) => {
  const outcome = Promise.allSettled([getAllSearchQuery({ nextPage: FIRST })])
  await answer(answered, { results: [] })
  expect(await outcome).toMatchObject([{ status }])
  expect(requests).toEqual([])
})
