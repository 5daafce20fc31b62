import { button } from '../../e2e/steps.ts'
import type { ListRow, PageRow } from '../pageRow.ts'

/** The release with 150 tracks, 300 credits and 23 reviews. */
const atBoxSet = { account: 'collector', startAt: '/release/7200001' } as const

export const pages: PageRow[] = [
  {
    name: 'release',
    account: 'collector',
    startAt: '/master/7100000',
    opener: (page) => page.getByTestId('recommendation-card-0'),
    content: (page) => button(page, 'Shop for this version'),
    roundTrips: 1,
  },
  {
    ...atBoxSet,
    name: 'details of a release',
    opener: (page) => button(page, 'View more details'),
    content: (page) => page.getByText('Release year'),
    roundTrips: 1,
  },
]

export const lists: ListRow[] = [
  {
    ...atBoxSet,
    name: 'credits of a release',
    async open(page) {
      await page.getByRole('tab', { name: 'Credits' }).click()
      await button(page, 'See all 300 credits').click()
      await page.getByText('300 credits', { exact: true }).waitFor()
    },
    rowHeight: 64,
    rows: 300,
  },
]
