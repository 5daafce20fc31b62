import assert from 'node:assert/strict'
import { test } from 'node:test'
import { firstButton as button, pressDeliberately, sheetGone, shown } from './steps.ts'
import { assertAccessible, prepareApp, signIn } from './support.ts'

const app = prepareApp()

/** The master with 1,000 versions. */
async function openMaster() {
  const page = await app.open('/master/7100000')
  await signIn(page, 'collector')
  return page
}

test('a failure of the master or of a part says so, and a refused reply is kept and then sent once', async () => {
  const page = await app.open('/master/7100000')
  // Refused until further notice, however often the page asks.
  const [master, versions] = [/\/v3\/masters\/7100000$/, /\/v3\/masters\/7100000\/versions/]
  for (const path of [master, versions]) await page.route(path, (route) => route.fulfill({ status: 422 }))
  await signIn(page, 'collector')
  await button(page, 'Go Back').waitFor()
  await page.unroute(master)
  await button(page, 'Retry').click()
  await shown(page, 'No copies available.')
  await button(page, 'Retry').waitFor()
  await page.unroute(versions)
  await button(page, 'Retry').click()
  await shown(page, 'See all 1,000 versions')
  await assertAccessible(page)

  const text = 'Mine has the same sleeve and sounds every bit as good'
  await button(page, /^Reply to/).click()
  await page.getByRole('textbox', { name: 'Review' }).fill(text)
  await app.fail({ method: 'POST', path: '/replies', status: 403, body: { message: 'Not today.' }, times: 1 })
  await pressDeliberately(button(page, 'Save'))
  await shown(page, 'Not today.')
  await app.fail({ method: 'POST', path: '/replies', delay: 300, times: 1 })
  await pressDeliberately(button(page, 'Save'), 2)
  await page.getByRole('dialog').waitFor({ state: 'detached' })
  await button(page, /^Show replies/).click()
  await shown(page, text)
  assert.equal(await page.getByText(text).count(), 1)
})

test('versions are searched, filtered, sorted and marked, and only the newest load counts', async () => {
  const page = await openMaster()
  await button(page, 'All versions').click()
  await shown(page, '1,000 versions')
  await assertAccessible(page)
  assert.ok((await page.getByTestId(/^release-item-\d+$/).count()) < 40)
  const first = page.getByTestId('release-item-0')

  await app.fail({ path: '/as_json', status: 500, times: 1 })
  await button(page, 'Sort by Year descending').click()
  await page.getByRole('menuitem', { name: 'Ascending' }).press('Space')
  await button(page, 'Apply').click()
  await shown(page, 'The list could not be refreshed.')
  await first.getByText(/^2024 • /).waitFor()
  await button(page, 'Retry').click()
  await first.getByText('1969 • UK').waitFor()

  await page.getByTestId('release-item-0-actions-menu').click()
  await button(page, 'Add to Collection').click()
  await first.getByLabel('1 in collection').waitFor()

  const search = page.getByRole('searchbox', { name: 'Search versions' })
  await app.fail({ path: '/as_json', delay: 1000, times: 1 })
  const lateReply = page.waitForResponse(/query=encore/)
  await search.fill('encore')
  await search.press('Enter')
  await search.fill('no such pressing')
  await search.press('Enter')
  await lateReply
  await shown(page, 'Sorry, no items found.')

  await button(page, 'Filters').click()
  await page.getByRole('dialog').getByText('Country', { exact: true }).click()
  await page.getByRole('dialog').getByRole('menuitem').first().click()
  await button(page, /^Apply/).click()
  await sheetGone(page)
  await shown(page, 'Sorry, no items found with applied filters.')
  await button(page, /^Filters/).click()
  await page.getByRole('dialog').getByText('Country', { exact: true }).waitFor()
  await page.keyboard.press('Escape')
  await sheetGone(page)
  await button(page, '1 applied, remove filters').click()
  await shown(page, '1,000 versions')
  assert.equal(await search.inputValue(), '')

  // "Clear all" also ends a search that has no filters beside it.
  await search.fill('no such pressing')
  await search.press('Enter')
  await shown(page, 'Sorry, no items found.')
  await button(page, 'Filters').click()
  await button(page, /^Clear all/i).click()
  await shown(page, '1,000 versions')
})

test('the lists of a master load to their end, and the gallery pages, zooms and saves', async () => {
  const page = await openMaster()
  await button(page, 'See all 32 lists').click()
  await shown(page, 'Older')
  await app.fail({ operation: 'MasterReleaseListsQuery', body: { errors: [{ message: 'Not today.' }] } })
  await button(page, 'Last updated, ascending').click()
  await shown(page, 'The list could not be refreshed.')
  await shown(page, 'Older')
  await button(page, 'Retry').click()
  await shown(page, 'Today')
  await assertAccessible(page)
  const lastPage = page.waitForResponse(async (reply) => {
    return reply.url().endsWith('/graphql') && /"lists".*"hasNextPage":false/.test(await reply.text())
  })
  await page.mouse.move(200, 500)
  const scrolling = setInterval(() => void page.mouse.wheel(0, 600), 100)
  await lastPage.finally(() => clearInterval(scrolling))
  await button(page, 'Back').click()

  await page.getByRole('button', { name: 'Secondary Image, 3 of 12' }).last().click()
  await shown(page, '3 of 12')
  await assertAccessible(page)
  const pager = page.getByTestId('image-gallery-pager')
  await pager.evaluate((list) => list.scrollBy(list.clientWidth, 0))
  await shown(page, '4 of 12')
  await page.setViewportSize({ width: 844, height: 390 })
  await page.waitForFunction((list) => list?.scrollLeft === 3 * 844, await pager.elementHandle())

  const download = page.waitForEvent('download')
  await button(page, 'Download').click()
  assert.equal((await download).suggestedFilename(), 'full.jpg')
  await page.route('**/full.jpg', (route) => route.fulfill({ status: 404 }))
  await button(page, 'Download').click()
  await shown(page, 'Download failed')
  await page.unroute('**/full.jpg')

  await pager.getByLabel('Expand Secondary Image, 4 of 12').click()
  const picture = await page.getByTestId('image-gallery-picture').elementHandle()
  await page.getByRole('img', { name: 'Primary Image' }).dblclick({ delay: 40 })
  await page.waitForFunction((box) => (box?.getBoundingClientRect().width ?? 0) > 2 * 844, picture)
  await page.keyboard.press('Escape')
  await shown(page, '4 of 12')
  await page.keyboard.press('Escape')
  await button(page, 'All versions').waitFor()
})
