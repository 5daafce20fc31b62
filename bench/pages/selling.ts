import type { Page } from 'playwright-core'
import { button } from '../../e2e/steps.ts'
import type { ListRow, PageRow } from '../pageRow.ts'

const homeRow = (name: string) => (page: Page) => button(page, name)
const first = (testID: string) => (page: Page) => page.getByTestId(testID).first()
const listing = first('inventory-card')

async function openInventory(page: Page) {
  await homeRow('Inventory')(page).click()
  await listing(page).waitFor()
}

export const pages: PageRow[] = [
  { name: 'inventory', account: 'seller', opener: homeRow('Inventory'), content: listing, roundTrips: 1 },
  {
    name: 'own listing',
    account: 'seller',
    opener: (page) => openInventory(page).then(() => listing(page)),
    content: (page) => page.getByText('Has audio'),
    roundTrips: 1,
  },
  {
    name: 'offers received',
    account: 'seller',
    opener: homeRow('Offers'),
    content: first('seller-offer-card'),
    roundTrips: 1,
  },
]

export const lists: ListRow[] = [
  { name: 'inventory', account: 'seller', open: openInventory, rowHeight: 200, rows: 100 },
]
