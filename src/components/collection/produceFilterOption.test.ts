import { runToEnd } from '@/mirror/runInChunks'
import { produceFilterOption } from './produceFilterOption'

const nothing = { released: null, primaryArtists: [], labels: [], genres: [], styles: [], formats: [] }
const label = (displayName: string, labelRole: string) => ({
  displayName,
  labelRole,
  displayNameLower: null,
  catalogNumber: null,
  catalogNumberLower: null,
  labelRoleLower: null,
})

test('each value is counted once per item, and deleted items are not counted', () => {
  const vinyl = { name: 'Vinyl' }
  const cd = { name: 'CD' }
  const items = [
    { release: { ...nothing, formats: [cd], labels: [label('Zephyr', 'LABEL'), label('Gold', 'SERIES')] } },
    { release: { ...nothing, formats: [vinyl, vinyl], released: '1987', genres: ['Jazz', ''] } },
    { release: { ...nothing, formats: [vinyl] }, isValid: () => true },
    { release: { ...nothing, formats: [cd, cd] }, isValid: () => false },
    { release: null },
  ]

  expect(runToEnd(produceFilterOption(items)).map(({ title, values }) => [title, values])).toEqual([
    [
      'Format',
      [
        { title: 'Vinyl', count: 2 },
        { title: 'CD', count: 1 },
      ],
    ],
    ['Artist', []],
    ['Label', [{ title: 'Zephyr', count: 1 }]],
    ['Year', [{ title: '1987', count: 1 }]],
    ['Genre', [{ title: 'Jazz', count: 1 }]],
    ['Style', []],
  ])
})
