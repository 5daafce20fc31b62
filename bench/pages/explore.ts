import type { Page } from 'playwright-core'
import { firstButton as button } from '../../e2e/steps.ts'
import type { ListRow, PageRow } from '../pageRow.ts'

async function search(page: Page) {
  await button(page, 'Search Vellomi').click()
  await page.getByRole('searchbox').fill('the')
  await page.getByTestId('search-release-card-0').waitFor()
}

export const pages: PageRow[] = [
  {
    name: 'search',
    account: 'collector',
    opener: (page) => button(page, 'Search Vellomi'),
    content: (page) => page.getByRole('searchbox'),
    roundTrips: 0,
  },
  {
    name: 'genre',
    account: 'collector',
    startAt: '/release/21096',
    opener: (page) => button(page, 'Rock'),
    content: (page) => button(page, 'Most collected'),
    roundTrips: 1,
  },
]

export const lists: ListRow[] = [
  { name: 'search results', account: 'collector', open: search, rowHeight: 140, rows: 200 },
]
