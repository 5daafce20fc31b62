import type { SearchResult } from '@/state/records'
import { getAccessibilityLabel, labelLines } from './resultTexts'

const result = (fields: Partial<SearchResult>): SearchResult => ({
  id: 1,
  title: 'A-B - C - D',
  resource_url: '',
  thumb: '',
  ...fields,
})

const formats = [
  { name: 'Vinyl', descriptions: ['LP', 'Album'], text: 'Red' },
  { name: 'CD', descriptions: ['EP'] },
  { name: 'Box Set', text: 'Tin' },
]

test.each<[Partial<SearchResult>, string]>([
  [
    { type: 'release', formats, label: ['X', 'Y'], year: '1977', country: 'UK', catno: 'X 1' },
    'Release: C - D by A-B, Vinyl, CD, +1, Red, Tin, LP, Album, EP, +1, X, Y, Released: 1977 • UK, X 1, , ',
  ],
  [
    { type: 'master', year: '0', stats: { user: { in_wantlist: 2, in_collection: 0 } } },
    'Master release: C - D, All versions • A-B, , 2 in Wantlist, ',
  ],
  [
    { type: 'artist', title: 'A', stats: { user: { in_wantlist: 0, in_collection: 3 } } },
    'Artist: A, , 3 in Collection',
  ],
  [{}, 'Unknown album type'],
  [{ type: 'label', title: '' }, 'No title available'],
])('the spoken label of %j', (fields, label) => expect(getAccessibilityLabel(result(fields))).toBe(label))

test('labels beyond the third are counted', () => {
  const labels = ['a', 'b', 'c', 'd'].map((name) => ({ name, catno: `${name} 1` }))
  expect(labelLines(result({ labels }))).toEqual({ first: 'a, b, c – a 1', more: '+1 label' })
})
