import { button } from '../../e2e/steps.ts'
import type { ListRow, PageRow } from '../pageRow.ts'

/** The master with 1,000 versions. */
const atMaster = { account: 'collector', startAt: '/master/7100000' } as const

export const pages: PageRow[] = [
  {
    name: 'master',
    account: 'collector',
    startAt: '/release/7100001',
    opener: (page) => page.getByText('Never Out Of Print', { exact: true }).first(),
    content: (page) => button(page, 'All versions'),
    roundTrips: 1,
  },
  {
    ...atMaster,
    name: 'versions of a master',
    opener: (page) => button(page, 'All versions'),
    content: (page) => page.getByTestId('release-item-0'),
    roundTrips: 2,
  },
]

export const lists: ListRow[] = [
  {
    ...atMaster,
    name: 'versions of a master',
    async open(page) {
      await button(page, 'All versions').click()
      await page.getByTestId('release-item-0').waitFor()
    },
    rowHeight: 120,
  },
]
