import type { Offer } from '@/state/records'
import { groupAndSortOffers } from './sellerOfferTables'

const offer = (title: string, ts = '') => ({ ts, item: { release: { title } } }) as Offer
const grouped = (...args: Parameters<typeof groupAndSortOffers>) =>
  groupAndSortOffers(...args).map(
    ({ key, data }) => `${key}: ${data.map(({ item }) => item.release.title).join()}`,
  )

test('offers are grouped by their first letter after an article, and keep their order', () => {
  const offers = ['The Wall', 'Été', 'a Night Out', '9 Lives', 'Theory', 'winter'].map((title) =>
    offer(title),
  )
  const rising = ['#: Été,9 Lives', 'N: a Night Out', 'T: Theory', 'W: The Wall,winter']
  expect(grouped(offers, 'title')).toEqual(rising)
  expect(grouped(offers, 'title', 'desc')).toEqual([...rising].reverse())
  expect(grouped(offers.slice(0, 2), 'price', 'desc')).toEqual(['Unknown: The Wall,Été'])
})

test('by date the week begins on Sunday, and descending lists the oldest first', () => {
  jest.useFakeTimers({ now: new Date('2024-05-15T12:00') })
  const dates = [
    '2024-05-12T00:00',
    '2023-12-31T10:00',
    '2024-05-15T00:01',
    '2024-05-11T23:59',
    '2024-04-30T10:00',
  ]
  const offers = dates.map((ts, place) => offer(String(place), ts))
  expect(grouped(offers, 'date Received', 'desc')).toEqual([
    'Older: 1',
    'This year: 4',
    'This month: 3',
    'This week: 0',
    'Today: 2',
  ])
  jest.useRealTimers()
})
