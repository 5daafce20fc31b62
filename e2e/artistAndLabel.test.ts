import { test } from 'node:test'
import type { Page } from 'playwright-core'
import { firstButton as button, scrollTo, sheetGone, shown, text } from './steps.ts'
import { assertAccessible, prepareApp, signIn } from './support.ts'

const app = prepareApp()

const refusal = { status: 403, body: { message: 'Not today.' }, times: 1 }

async function open(path: string, username = 'newcomer') {
  const page = await app.open(path)
  await signIn(page, username)
  return page
}

async function sort(page: Page, field: string) {
  await button(page, /^Sort/).click()
  await page.getByRole('dialog').getByText(field, { exact: true }).click()
  await button(page, 'Apply').click()
  await sheetGone(page)
}

test('from an artist to her band and back each page shows its own, and a failed load says so', async () => {
  await app.fail({ ...refusal, path: '/v3/artists/7600000$' }, { ...refusal, path: '/count/artist' })
  const page = await open('/artist/7600000')
  await button(page, 'Retry').click()
  await shown(page, '3 releases with 1,003 versions')
  await shown(page, 'See all 4 for sale')
  await shown(page, 'See all 4 lists')
  await assertAccessible(page)

  await page.getByRole('tab', { name: 'In Groups' }).click()
  await button(page, 'The Millrace Players').click()
  await page.getByRole('tab', { name: 'Members' }).click()
  await button(page, 'View all members').click()
  await shown(page, '9 members')
  await assertAccessible(page)
  await button(page, 'Back').click()
  await shown(page, /^The house band of/)

  await app.fail({ ...refusal, path: '/v3/artists/7600000$' })
  await button(page, 'Back').click()
  await shown(page, 'Something went wrong')
  await button(page, 'View all artist details').click()
  await shown(page, 'Madame Treadle')
  await button(page, 'Show all').click()
  await shown(page, 'rounds.example')
  await assertAccessible(page)
})

test('the discography is narrowed and paged; a failure keeps the list, and only the newest load counts', async () => {
  const page = await open('/artist/7600000')
  await button(page, 'View full discography').click()
  await shown(page, '1962 • Albums')
  await assertAccessible(page)
  const failure = {
    operation: 'filterArtistDiscography',
    status: 200,
    body: { errors: [{ message: 'Not today.' }] },
    times: 1,
  }

  await app.fail(failure)
  await sort(page, 'Title')
  await shown(page, 'Not today.')
  await button(page, 'Sorting By Year in ascending Order').waitFor()
  await app.fail(failure)
  await scrollTo(page, text(page, 'The rest of the list could not be loaded.'), 300)
  await button(page, 'Retry').click()
  await scrollTo(page, text(page, '1972 • Albums'), 300)

  await app.fail({ operation: 'filterArtistDiscography', delay: 1000, times: 1 })
  const lateReply = page.waitForResponse((reply) =>
    /"Unofficial".*"headers"/.test(reply.request().postData() ?? ''),
  )
  await button(page, 'Unofficial').click()
  await button(page, 'Credits').click()
  await lateReply
  await shown(page, '83 items')

  await button(page, 'Filters').click()
  await page
    .getByRole('dialog')
    .getByText(/^Piano/)
    .click()
  await button(page, 'Apply Filters').click()
  await page.getByRole('heading', { name: 'Piano' }).waitFor()
  await sort(page, 'Title')
  await button(page, 'Sorting By Title in ascending Order').waitFor()
  await page.getByRole('heading', { name: 'Piano' }).waitFor()
})

test("a label's releases keep their search through a sort, a failure and a change of tab", async () => {
  // Signing in reloads a label's page, so it is opened only afterwards.
  const page = await open('/artist/7600000')
  await shown(page, 'See all 4 for sale')
  await app.fail({ ...refusal, path: '/v3/labels/7650000$' })
  await page.getByRole('link', { name: 'Millrace Editions' }).click()
  await button(page, 'Retry').click()
  await shown(page, 'See all 4 lists')
  await assertAccessible(page)
  await app.fail({ ...refusal, path: '/labels/7650000/releases', times: 2 })
  await button(page, 'View all releases').click()
  await button(page, 'Retry').waitFor()
  await sort(page, 'Format')
  await button(page, 'Sort by Format ascending').waitFor()
  await button(page, 'Retry').click()
  await shown(page, '1,000 items')
  await assertAccessible(page)

  await page.getByRole('searchbox', { name: 'Search Discography' }).fill('amber airs')
  await sort(page, 'Format')
  const count = await page.getByText(/^\d\d items$/).innerText()
  await app.fail({ ...refusal, path: '/database/search' })
  await sort(page, 'Artist')
  await shown(page, 'Not today.')
  await button(page, 'Sort by Format ascending').waitFor()

  await page.getByRole('tab', { name: 'Profile' }).click()
  await page.getByRole('tab', { name: 'Explore' }).click()
  await shown(page, count)
  await button(page, 'Large Covers').click()
  await page.getByTestId('label-release-item-0').press('Enter')
  await page.getByRole('dialog').getByRole('button', { name: 'Close' }).click()
  await page.getByRole('dialog').waitFor({ state: 'detached' })
  await page.getByTestId('label-release-item-0').click({ delay: 800 })
  await page
    .getByRole('dialog')
    .getByRole('button', { name: /Amber Airs/ })
    .click()
  await page
    .getByRole('heading', { name: /^Amber Airs/ })
    .first()
    .waitFor()
})
