import type { Page } from 'playwright-core'
import { button } from '../../e2e/steps.ts'
import type { ListRow, PageRow } from '../pageRow.ts'

const history = (page: Page) => page.getByRole('heading', { name: 'Order History' })

export const pages: PageRow[] = [
  {
    name: 'purchases',
    account: 'collector',
    opener: (page) => button(page, /^Purchases/),
    content: (page) => page.getByTestId('purchase-card').first(),
    roundTrips: 1,
  },
  {
    name: 'purchase',
    account: 'collector',
    async opener(page) {
      await button(page, /^Purchases/).click()
      return page.getByTestId('purchase-card').first()
    },
    content: history,
    roundTrips: 1,
  },
  {
    name: 'order',
    account: 'seller',
    startAt: '/sell/orders',
    opener: (page) => page.getByTestId('order-card').first(),
    content: history,
    roundTrips: 1,
  },
  {
    name: 'ratings',
    account: 'collector',
    startAt: '/user/seller',
    opener: (page) => button(page, /Seller rating/i),
    content: (page) => page.getByText('Positive').first(),
    roundTrips: 1,
  },
]

export const lists: ListRow[] = [
  {
    name: 'ratings',
    account: 'collector',
    startAt: '/user/seller',
    async open(page) {
      await button(page, /Seller rating/i).click()
      await page.getByText('Positive').first().waitFor()
    },
    rowHeight: 100,
    rows: 50,
  },
]
