import { benchStoredList } from './storedList.ts'

await benchStoredList({
  list: 'collection',
  tab: 'Collection',
  entries: 50_000,
  firstCard: 'collection-release-card-1',
  otherSort: 'Median value',
})
