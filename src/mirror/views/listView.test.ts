import { collectionView, type CollectionViewOptions } from './collectionView'
import { Database } from '../storage/database'
import { exampleCopy, exampleWant } from '../exampleNodes'
import { runToEnd } from '../runInChunks'
import { sanitizeCollectionReleaseData, sanitizeWantlistReleaseData } from '../sanitizers'
import { wantlistView, type WantlistViewOptions } from './wantlistView'

const releases = [
  {
    title: 'Abbey',
    artist: "zz top's",
    label: 'Sub Pop',
    genre: 'Rock',
    format: 'Vinyl',
    year: '1991',
    value: 5,
  },
  {
    title: 'below',
    artist: 'Upbeat’s Trio',
    label: 'Blue Note',
    genre: 'Jazz',
    format: 'CD',
    year: '1964',
    value: 9,
  },
  {
    title: 'Zoo',
    artist: 'The Beat',
    label: 'Blue Note',
    genre: 'Rock',
    format: 'vinyl',
    year: '1999',
    value: 7,
  },
  {
    title: 'apart',
    artist: 'The Beat',
    label: 'Pop',
    genre: 'Rock and Roll',
    format: 'Vinyl',
    year: '',
    value: 0,
  },
]

const release = ({ title, artist, label, genre, format, year, value }: (typeof releases)[number]) => {
  const price = { amount: value, currency: 'USD' as const, converted: null }
  return {
    title,
    released: year,
    genres: [genre],
    formats: [{ name: format, text: null, quantity: null, description: null }],
    labels: [label, `${label} Reissues`, 'Popular Pressings'].map((displayName) => ({
      label: null,
      displayName,
      catalogNumber: null,
      labelRole: displayName === 'Popular Pressings' ? ('PRESSED_BY' as const) : ('LABEL' as const),
    })),
    primaryArtists: [{ displayName: artist, nameVariation: null, joiningText: null }],
    salesStats: value ? { maxValue: price, medianValue: price, minValue: price } : null,
  }
}

const database = new Database()
const copies = database.newList('CollectionItem')
const wants = database.newList('WantlistItem')
releases.forEach((values, number) => {
  const [copy, want] = [exampleCopy(number), exampleWant(number)]
  const folder = { id: '', vellomiId: number < 2 ? 20_000_001 : 1, name: 'Folder', totalCount: 2 }
  copies.add(
    sanitizeCollectionReleaseData({
      ...copy,
      folder,
      release: copy.release && { ...copy.release, ...release(values) },
    }),
  )
  wants.add(
    sanitizeWantlistReleaseData({
      ...want,
      release: want.release && { ...want.release, ...release(values) },
    }),
  )
})

const shownCopies = (view?: CollectionViewOptions) =>
  runToEnd(collectionView(copies.records, view)).map((item) => item.release?.title)
const shownWants = (view?: WantlistViewOptions) =>
  runToEnd(wantlistView(wants.records, view)).map((item) => item.release?.title)

const facet = (title: string, ...values: string[]) => values.map((value) => ({ title, value }))

test.each([
  ['nothing', undefined, 'Abbey below Zoo apart', 'Abbey below Zoo apart'],
  ['a part of a title', { searchText: 'E' }, 'Abbey below Zoo apart', 'Abbey below Zoo apart'],
  ['a part of an artist', { searchText: 'BEAT' }, 'below Zoo apart', 'below Zoo apart'],
  ['a word as a phone completes it', { searchText: 'Top’s ' }, 'Abbey', 'Abbey'],
  ['a word as a computer types it', { searchText: "upbeat's" }, 'below', 'below'],
  ['an artist', { filters: facet('Artist', 'the beat') }, 'Zoo apart', 'Zoo apart'],
  ['a part of an artist as facet', { filters: facet('Artist', 'Beat') }, '', 'below Zoo apart'],
  [
    'a part of a label, but of no pressing plant',
    { filters: facet('Label', 'pop') },
    'Abbey apart',
    'Abbey apart',
  ],
  ['a second label', { filters: facet('Label', 'Blue Note Reissues') }, 'below Zoo', 'below Zoo'],
  ['either genre', { filters: facet('Genre', 'rock', 'jazz') }, 'Abbey below Zoo', 'Abbey below Zoo'],
  [
    'a genre and a format',
    { filters: [...facet('Genre', 'rock', 'jazz'), ...facet('Format', 'VINYL')] },
    'Abbey Zoo',
    'Abbey Zoo',
  ],
  ['a decade', { filters: facet('Year', '199') }, 'Abbey Zoo', 'Abbey Zoo'],
  ['an unknown facet', { filters: facet('Country', 'US') }, '', ''],
  [
    'titles in order',
    { sortField: 'Title', sortOrder: 'ASC' },
    'Abbey apart below Zoo',
    'Abbey apart below Zoo',
  ],
  [
    'titles in order, narrowed',
    { sortField: 'Title', sortOrder: 'ASC', filters: facet('Format', 'vinyl') },
    'Abbey Zoo apart',
    'Abbey apart Zoo',
  ],
  [
    'artists in order',
    { sortField: 'Artist', sortOrder: 'ASC' },
    'apart Zoo below Abbey',
    'Zoo apart below Abbey',
  ],
  [
    'an unknown order',
    { sortField: 'Size', sortOrder: 'ASC' },
    'Abbey below Zoo apart',
    'Abbey below Zoo apart',
  ],
])('a view of %s', (_, view, collection, wantlist) => {
  expect(shownCopies(view).join(' ')).toBe(collection)
  expect(shownWants(view).join(' ')).toBe(wantlist)
})

test('copies of one folder, by their value: those without one come last in both directions', () => {
  const selectedFolder = { id: 20_000_001 }
  expect(shownCopies({ selectedFolder })).toEqual(['Abbey', 'below'])
  const view = { sortField: 'Maximum value', searchText: 'e' }
  expect(shownCopies({ ...view, sortOrder: 'DESC' })).toEqual(['below', 'Zoo', 'Abbey', 'apart'])
  expect(shownCopies({ ...view, sortOrder: 'ASC' })).toEqual(['Abbey', 'Zoo', 'below', 'apart'])
})

test('clearing a search brings back the whole list, without sorting it again', () => {
  const view = { sortField: 'Median value', sortOrder: 'DESC' }
  const whole = runToEnd(collectionView(copies.records, view))
  expect(shownCopies(view)).toEqual(['below', 'Zoo', 'Abbey', 'apart'])
  expect(shownCopies({ ...view, searchText: 'beat' })).toEqual(['below', 'Zoo', 'apart'])
  expect(runToEnd(collectionView(copies.records, view))).toBe(whole)
})

test('a list corrected after some changes equals one made anew', () => {
  const many = new Database()
  const list = many.newList('CollectionItem')
  for (let number = 0; number < 6000; number++) list.add(sanitizeCollectionReleaseData(exampleCopy(number)))
  many.write(() => many.replaceAll('CollectionItem', list))

  const view = { sortField: 'Artist', sortOrder: 'DESC', filters: facet('Format', 'CD') }
  let records = many.objects('CollectionItem')
  let shown = runToEnd(collectionView(records, view))
  for (let round = 0; round < 8; round++) {
    many.write(() => {
      many.delete('CollectionItem', `copy-${round * 700}`)
      many.delete('CollectionItem', `copy-${round * 700 + 1}`)
      const moved = exampleCopy(round * 700 + 2)
      many.create('CollectionItem', {
        ...sanitizeCollectionReleaseData(exampleCopy(round + 9)),
        id: moved.id,
      })
      many.create('CollectionItem', sanitizeCollectionReleaseData(exampleCopy(7000 + round)))
    })
    shown = runToEnd(collectionView(many.objects('CollectionItem'), view, { records, result: shown }))
    records = many.objects('CollectionItem')
    expect(shown).toEqual(runToEnd(collectionView(records, view)))
  }
  expect(shown.length).toBeGreaterThan(1900)
})
