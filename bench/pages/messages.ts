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

const LONG_INBOX = 1100

/** The sample inbox is short, so each of its pages is filled with copies of its first message. */
async function openLongInbox(page: Page) {
  await page.route(/\/messages\?/, async (route) => {
    const url = new URL(route.request().url())
    const number = Number(url.searchParams.get('page'))
    url.searchParams.set('page', '1')
    const response = await route.fetch({ url: url.href })
    const [first] = (await response.json()).items
    const items = Array.from({ length: 20 }, (_, index) => ({ ...first, id: number * 20 + index }))
    url.searchParams.set('page', String(number + 1))
    const urls = number * 20 < LONG_INBOX ? { next: url.href } : {}
    await route.fulfill({ response, json: { items, pagination: { page: number, items: LONG_INBOX, urls } } })
  })
  await openInbox(page)
}

export const lists: ListRow[] = [{ name: 'inbox', account: 'collector', open: openLongInbox, rowHeight: 76 }]
