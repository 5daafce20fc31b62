import { benchStoredList } from './storedList.ts'

await benchStoredList({
  list: 'wantlist',
  tab: 'Wantlist',
  entries: 10_000,
  otherSort: 'Year',
})
