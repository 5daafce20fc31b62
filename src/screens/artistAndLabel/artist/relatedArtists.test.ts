import { firstRelated } from './relatedArtists'

test.each([
  ['members', 7, 3, [5, 0]],
  ['members', 2, 6, [2, 3]],
  ['groups', 7, 6, [5, 5]],
] as const)('of %s, %d current and %d past ones, the page shows %j', (type, active, inactive, expected) => {
  const entries = Array.from({ length: active + inactive }, (_, id) => ({
    id,
    name: '',
    active: id >= inactive,
  }))
  const { current, past } = firstRelated(entries, type)
  expect([current.length, past.length]).toEqual(expected)
})
