import type { Page } from 'playwright-core'
import type { ListRow, PageRow } from '../pageRow.ts'

const inboxButton = (page: Page) => page.getByRole('button', { name: /Unread Messages?$/ })
const firstRow = (page: Page) => page.getByTestId('message-item').first()

async function openInbox(page: Page) {
  await inboxButton(page).click()
  await firstRow(page).waitFor()
}

export const pages: PageRow[] = [
  { name: 'inbox', account: 'collector', opener: inboxButton, content: firstRow, roundTrips: 1 },
  {
    name: 'message',
    account: 'collector',
    async opener(page) {
      await openInbox(page)
      return page.getByText('Thank you for your corrections')
    },
    content: (page) => page.getByText('Ines, Community Support'),
    roundTrips: 1,
  },
]

export const lists: ListRow[] = [
  { name: 'inbox', account: 'collector', open: openInbox, rowHeight: 76, rows: 20 },
]
