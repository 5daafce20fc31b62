import { exampleCopy, exampleWant } from './exampleNodes'
import {
  formatCurrency,
  formatNumberWithSuffix,
  sanitizeCollectionReleaseData,
  sanitizeWantlistReleaseData,
} from './sanitizers'

const copyReleased = (released: string | null) => {
  const copy = exampleCopy(1)
  return sanitizeCollectionReleaseData({ ...copy, release: copy.release && { ...copy.release, released } })
}

test.each([
  ['1987', '1987'],
  ['1987-00-00', '1987'],
  ['1987-05-00', '1987'],
  ['1987-01-01', '1987'],
  ['2000-05-12', '2000'],
  ['May 5, 1987', '1987'],
  ['May 5, 2001', '2001'],
  ['some day', '--'],
  ['', '--'],
  [null, '--'],
])('a release of %p is from %s', (released, year) => {
  expect(copyReleased(released).release?.released).toBe(year)
})

test('what the service leaves out gets its default, and holes in lists are dropped', () => {
  expect(sanitizeCollectionReleaseData(null)).toMatchObject({
    id: '',
    addedAt: '',
    vellomiId: undefined,
    release: {
      id: '',
      vellomiId: undefined,
      title: '',
      labels: [],
      copiesForSale: 0,
      released: '--',
      salesStats: null,
    },
  })
  const want = exampleWant(1)
  const { release } = want
  expect(sanitizeWantlistReleaseData({ ...want, release: release && { ...release, id: '' } })).toBeNull()

  const artist = { displayName: 'ÉTOILE', nameVariation: null, joiningText: null }
  const record = sanitizeWantlistReleaseData({
    ...want,
    release: release && { ...release, primaryArtists: [null, artist], rating: { value: null } },
  })
  expect(record?.release).toMatchObject({
    primaryArtists: [{ displayName: 'ÉTOILE', displayNameLower: 'étoile', joiningText: '' }],
    artistString: '',
    rating: null,
  })
})

test.each([
  [999, '999'],
  [1049, '1K'],
  [1050, '1.1K'],
  [15_500, '15.5K'],
  [999_950, '1000K'],
  [1_999_999, '2M'],
  [1_500_000_000, '1.5B'],
])('%d is shortened to %s', (value, text) => {
  expect(formatNumberWithSuffix(value)).toBe(text)
})

test.each([
  ['$1,234.56', '$1.2K'],
  ['€999.99', '€999'],
  ['$0.00', '$0'],
  ['', ''],
])('the price %p is shortened to %p', (price, text) => {
  expect(formatCurrency(price)).toBe(text)
})
