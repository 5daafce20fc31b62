import type { Page } from 'playwright-core'
import { button } from '../../e2e/steps.ts'
import type { ListRow, PageRow } from '../pageRow.ts'

const atRelease = { account: 'collector', startAt: '/release/2657798' } as const
/** The largest of the shops. */
const atStorefront = { account: 'collector', startAt: '/seller/deadwax_dan' } as const

const firstOfShop = (page: Page) => page.getByTestId(/^inventory-release-item-/).first()

export const pages: PageRow[] = [
  {
    ...atRelease,
    name: 'copies for sale',
    opener: (page) => page.getByText('See all for sale', { exact: true }),
    content: (page) => page.getByTestId('copy-for-sale').first(),
    roundTrips: 1,
  },
  {
    ...atStorefront,
    name: 'listing',
    opener: firstOfShop,
    content: (page) => page.getByTestId('seller-listing'),
    roundTrips: 1,
  },
  {
    account: 'collector',
    startAt: '/sell/list?master_id=370632',
    name: 'storefront',
    async opener(page) {
      await page.getByTestId('copy-for-sale').first().getByRole('button').first().click()
      return button(page, 'Shop seller’s inventory')
    },
    content: firstOfShop,
    roundTrips: 1,
  },
  {
    ...atRelease,
    name: 'sales history',
    opener: (page) => button(page, /^Sales range/),
    content: (page) => page.getByText('Order History', { exact: true }),
    roundTrips: 1,
  },
]

export const lists: ListRow[] = [
  {
    ...atStorefront,
    name: 'storefront',
    open: (page) => firstOfShop(page).waitFor(),
    rowHeight: 140,
    rows: 250,
  },
]
