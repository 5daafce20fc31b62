import type { CollectionNode, WantlistNode } from './sanitizers'

const pick = <T>(values: readonly T[], index: number) => values[index % values.length]!

const money = (amount: number) => ({
  amount,
  currency: 'USD' as const,
  converted: { amount: amount * 0.9, currency: 'EUR' as const },
})

const release = (number: number) => ({
  id: `release-${number}`,
  vellomiId: 1000 + number,
  title: `${pick(['Night', 'blue', 'Road', 'Ashes'], number)} ${number}`,
  released: String(1950 + (number % 70)),
  country: pick(['US', 'UK', 'Germany'], number),
  siteUrl: `/release/${number}`,
  copiesForSale: number % 40,
  images: {
    edges: [{ node: { id: `${number}`, thumbnail: { sourceUrl: `https://images.example/${number}.jpeg` } } }],
  },
  labels: [
    {
      label: null,
      displayName: `Label ${number % 900}`,
      catalogNumber: `CAT ${number}`,
      labelRole: 'LABEL' as const,
    },
  ],
  primaryArtists: [{ displayName: `Artist ${number % 5000}`, nameVariation: null, joiningText: null }],
  masterRelease: { id: `master-${number}`, vellomiId: number + 1, siteUrl: `/master/${number}` },
  genres: [pick(['Rock', 'Jazz', 'Electronic', 'Folk'], number)],
  styles: [pick(['Punk', 'Bop', 'House', 'Ballad', 'Dub'], number), 'Experimental'],
  formats: [
    {
      name: pick(['Vinyl', 'CD', 'Cassette'], number),
      text: null,
      quantity: '1',
      description: ['LP', 'Album'],
    },
  ],
  salesStats: {
    maxValue: money(number % 300),
    medianValue: money(number % 200),
    minValue: money(number % 100),
  },
})

const addedAt = (number: number) => new Date(1.7e12 - number * 60_000).toISOString()

/** An entry as the service gives it; the higher the number, the longer ago it was added. For tests. */
export const exampleCopy = (number: number, changes: Partial<CollectionNode> = {}): CollectionNode => ({
  id: `copy-${number}`,
  vellomiId: number + 1,
  addedAt: addedAt(number),
  folder: { id: 'folder-1', vellomiId: 1, name: 'Uncategorized', totalCount: 1 },
  notes: [],
  release: { ...release(number), lowestForSalePrice: { amount: 5, currency: 'USD' } },
  ...changes,
})

export const exampleWant = (number: number, changes: Partial<WantlistNode> = {}): WantlistNode => ({
  id: `want-${number}`,
  vellomiId: number + 1,
  addedAt: addedAt(number),
  notes: null,
  release: { ...release(number), lowestPrice: money(5), rating: { value: 4 } },
  ...changes,
})
