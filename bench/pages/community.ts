import { button } from '../../e2e/steps.ts'
import type { ListRow, PageRow } from '../pageRow.ts'

export const pages: PageRow[] = [
  {
    name: 'friends',
    account: 'collector',
    opener: (page) => button(page, /^Friends/),
    content: (page) => page.getByRole('heading', { name: 'Today' }),
    roundTrips: 1,
  },
  {
    name: 'public profile',
    account: 'collector',
    startAt: '/user/hidden_shelf',
    opener: (page) => page.getByRole('link', { name: 'seller' }),
    content: (page) => button(page, 'For sale'),
    roundTrips: 2,
  },
  {
    name: 'list',
    account: 'collector',
    startAt: '/user/hidden_shelf',
    opener: (page) => button(page, /^Twenty-five/),
    content: (page) => page.getByText('25 results'),
    roundTrips: 1,
  },
  {
    name: 'public collection',
    account: 'collector',
    startAt: '/user/seller',
    opener: (page) => button(page, 'Collection'),
    content: (page) => page.getByText('80 items'),
    roundTrips: 1,
  },
]

// By title, the whole list is one section.
export const lists: ListRow[] = ['Artist', 'Title'].map((field) => ({
  name: `public collection of 5,000 by ${field}`,
  account: 'seller',
  startAt: '/user/newcomer/collection',
  prepare: (control) => control('accounts', { username: 'newcomer', collection: 5000, wantlist: 0 }),
  async open(page) {
    await button(page, /^Sort by/).click()
    await page.getByRole('menuitem', { name: field }).click()
    await button(page, 'Apply').click()
    await page.getByRole('dialog').waitFor({ state: 'detached' })
    await page.getByText('5,000 items').waitFor()
  },
  rowHeight: 150,
}))
