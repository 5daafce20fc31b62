import type { ListRow, PageRow } from '../pageRow.ts'

export const pages: PageRow[] = [
  {
    name: 'collection',
    account: 'collector',
    opener: (page) => page.getByRole('tab', { name: 'Collection' }),
    content: (page) => page.getByTestId('collection-release-card-1'),
    roundTrips: 0,
  },
]

export const lists: ListRow[] = [
  {
    name: 'collection',
    account: 'collector',
    async open(page) {
      await page.getByRole('tab', { name: 'Collection' }).click()
      await page.getByTestId('collection-release-card-1').waitFor()
    },
    rowHeight: 120,
  },
]
