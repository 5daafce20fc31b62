import { benchStoredList } from './storedList.ts'

await benchStoredList({
  list: 'collection',
  tab: 'Collection',
  entries: 50_000,
  opening: { firstCard: 'collection-release-card-1', limit: 3000 },
  otherSort: 'Median value',
})
