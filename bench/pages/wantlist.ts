import type { Page } from 'playwright-core'
import type { ListRow, PageRow } from '../pageRow.ts'

const firstCard = (page: Page) => page.getByTestId('wantlist-card-1')
const shopAll = (page: Page) => page.getByRole('button', { name: 'Shop All' })
const firstListing = (page: Page) => page.getByTestId('wanted-listing').first()

async function openWantlist(page: Page) {
  await page.getByRole('tab', { name: 'Wantlist' }).click()
  await firstCard(page).waitFor()
}

export const pages: PageRow[] = [
  {
    name: 'wantlist',
    account: 'collector',
    // Measures the stored list after a restart; right after the sign-in it may still be downloading.
    async opener(page) {
      await openWantlist(page)
      await page.reload()
      return page.getByRole('tab', { name: 'Wantlist' })
    },
    content: firstCard,
    roundTrips: 0,
  },
  {
    name: 'wanted items for sale',
    account: 'collector',
    async opener(page) {
      await openWantlist(page)
      return shopAll(page)
    },
    content: firstListing,
    roundTrips: 1,
  },
]

export const lists: ListRow[] = [
  { name: 'wantlist', account: 'collector', open: openWantlist, rowHeight: 160, rows: 300 },
]
