import type { Page } from 'playwright-core'
import { button } from '../../e2e/steps.ts'
import type { ListRow, PageRow } from '../pageRow.ts'

/** The artist and the label with 1,000 releases; each names the other in its profile. */
const atArtist = { account: 'collector', startAt: '/artist/7600000' } as const
const atLabel = { account: 'collector', startAt: '/label/7650000' } as const

const discography = {
  ...atArtist,
  name: 'discography',
  opener: (page: Page) => button(page, 'View full discography'),
  content: (page: Page) => page.getByTestId('discography-item').first(),
  roundTrips: 1,
}
const labelReleases = {
  ...atLabel,
  name: 'releases of a label',
  opener: (page: Page) => button(page, 'View all releases'),
  content: (page: Page) => page.getByTestId('label-release-item-0'),
  roundTrips: 1,
}

export const pages: PageRow[] = [
  {
    ...atLabel,
    name: 'artist',
    opener: (page) => page.getByRole('link', { name: 'Odile Marchbank' }),
    content: (page) => button(page, 'View all artist details'),
    roundTrips: 1,
  },
  {
    ...atArtist,
    name: 'label',
    opener: (page) => page.getByRole('link', { name: 'Millrace Editions' }),
    content: (page) => button(page, 'View all label details'),
    // Two requests, after a wait of 300 ms.
    roundTrips: 2.6,
  },
  discography,
  labelReleases,
]

export const lists: ListRow[] = [discography, labelReleases].map(({ opener, content, ...row }) => ({
  ...row,
  async open(page) {
    await opener(page).click()
    await content(page).waitFor()
  },
  rowHeight: 108,
  rows: 800,
}))
