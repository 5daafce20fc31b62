import assert from 'node:assert/strict'
import { beforeEach, test } from 'node:test'
import type { Page } from 'playwright-core'
import { button, comeBack, pressDeliberately, shownOnce } from './steps.ts'
import { assertAccessible, logOut, prepareApp, signIn } from './support.ts'

const app = prepareApp()
beforeEach(() => app.control('reset', {}))

const STAFF = 'Thank you for your corrections'
const NOTICE = 'Record fairs this spring'
/** From another user. The next page has one more of this subject. */
const READ = /discofever_ines.*Record fair next month/

const row = (page: Page, words: string | RegExp) =>
  page.getByTestId('message-item').filter({ hasText: words }).first()

async function openInbox(username: string) {
  const page = await app.open()
  await signIn(page, username)
  await button(page, /Unread Messages?$/).click()
  await page.getByTestId('message-item').first().waitFor()
  return page
}

async function openFolder(page: Page, name: string | RegExp) {
  await button(page, 'Folders').click()
  await button(page, name).click()
}

async function swipe(page: Page, words: string | RegExp, action: string) {
  await row(page, words).hover()
  const box = await row(page, words).boundingBox()
  assert.ok(box)
  await page.mouse.down()
  await page.mouse.move(box.x, box.y + box.height / 2, { steps: 8 })
  await page.mouse.up()
  await button(page, action).click()
}

test('messages are deleted with undo, moved back in bulk, marked and reported, but not those of staff', async () => {
  const page = await openInbox('collector')
  await assertAccessible(page)

  await swipe(page, STAFF, 'More')
  await button(page, 'Report as spam').click()
  await shownOnce(page, "Vellomi message can't be reported as spam.")
  await swipe(page, STAFF, 'Delete')
  await row(page, STAFF).waitFor({ state: 'hidden' })
  await button(page, 'Undo').click()

  await row(page, STAFF).click()
  await shownOnce(page, 'Ines, Community Support')
  await assertAccessible(page)
  await button(page, 'Actions menu').click()
  await button(page, 'Delete').click()
  await row(page, NOTICE).waitFor()
  await row(page, STAFF).waitFor({ state: 'hidden' })

  await button(page, 'Folders').click()
  await button(page, 'Close').and(page.locator(':focus')).waitFor()
  await page.keyboard.press('Escape')
  await button(page, 'Folders').and(page.locator(':focus')).waitFor()
  await openFolder(page, 'Trash')
  await row(page, STAFF).click()
  await button(page, 'Move to Inbox').waitFor()
  await assertAccessible(page)
  await page.goBack()
  await button(page, 'Bulk edit').click()
  await row(page, STAFF).click()
  await assertAccessible(page)
  const moved = page.waitForResponse((reply) => reply.request().method() === 'PUT')
  await button(page, 'Move to Inbox').click()
  await moved
  await button(page, 'Cancel').click()
  await openFolder(page, /^Inbox/)
  await row(page, STAFF).waitFor()

  await row(page, READ).waitFor()
  assert.equal(await row(page, READ).getByRole('img', { name: 'Unread' }).count(), 0)
  await swipe(page, READ, 'Unread')
  await row(page, READ).getByRole('img', { name: 'Unread' }).waitFor()
  await swipe(page, READ, 'More')
  await button(page, 'Report as spam').click()
  await pressDeliberately(button(page.getByRole('dialog', { name: 'Report as spam' }), 'Report as spam'))
  await row(page, READ).waitFor({ state: 'hidden' })
  await openFolder(page, 'Spam')
  await row(page, READ).waitFor()
})

test('a refused message keeps its text, and a double tap sends it once', async () => {
  const page = await openInbox('collector')
  await button(page, 'New message').click()
  await pressDeliberately(button(page, 'Send'))
  await shownOnce(page, 'This field is required.')
  await assertAccessible(page)

  const field = (name: string) => page.getByRole('textbox', { name, exact: true })
  await field('To').fill('nobody at all')
  await field('Subject').fill('About the blue sleeve')
  await field('Message').fill('Is it still for sale?')
  await pressDeliberately(button(page, 'Send'))
  await shownOnce(page, 'This username does not exist. Check spelling and try again.')

  await field('To').fill('seller')
  await app.fail({ method: 'POST', path: '/messages', delay: 500, times: 1 })
  await pressDeliberately(button(page, 'Send'), 2)
  await field('To').waitFor({ state: 'hidden' })

  const seller = await openInbox('seller')
  assert.equal(await seller.getByText('About the blue sleeve').count(), 1)
  await row(seller, 'About the blue sleeve').click()
  await shownOnce(seller, 'Is it still for sale?')
  await button(seller, 'Reply').click()
  assert.equal(await seller.getByRole('textbox', { name: 'To', exact: true }).inputValue(), 'collector')

  // Only "Cancel" drops a reply.
  const answer = seller.getByRole('textbox', { name: 'Message', exact: true })
  await answer.fill('Yes, it is.')
  await seller.keyboard.press('Escape')
  await answer.waitFor({ state: 'hidden' })
  await button(seller, 'Reply').click()
  assert.equal(await answer.inputValue(), 'Yes, it is.')
  await button(seller, 'Cancel').click()
  await answer.waitFor({ state: 'hidden' })
  await button(seller, 'Reply').click()
  assert.equal(await answer.inputValue(), '')
})

test('what is deleted right before a sign-out or a reload stays deleted', async () => {
  const page = await openInbox('collector')
  await swipe(page, STAFF, 'Delete')
  await row(page, STAFF).waitFor({ state: 'hidden' })
  await page.reload()
  await button(page, /Unread Messages?$/).click()
  await row(page, NOTICE).waitFor()
  assert.equal(await row(page, STAFF).count(), 0)

  await swipe(page, NOTICE, 'Delete')
  await row(page, NOTICE).waitFor({ state: 'hidden' })
  await logOut(page)
  // One by the page that was left, and one at the sign-out.
  assert.equal(await app.sent('PUT', /messages$/), 2)
})

test('what is deleted right before the page is closed or left is gone on another device too', async () => {
  const page = await openInbox('collector')
  for (const words of [STAFF, NOTICE]) {
    await swipe(page, words, 'Delete')
    await row(page, words).waitFor({ state: 'hidden' })
  }
  await page.close({ runBeforeUnload: true })

  const other = await openInbox('collector')
  await row(other, READ).waitFor()
  assert.equal(await row(other, STAFF).or(row(other, NOTICE)).count(), 0)

  const before = await app.sent('PUT', /messages$/)
  await swipe(other, READ, 'Delete')
  await button(other, 'Undo').waitFor()
  await other.goto('about:blank')
  await openInbox('collector')
  assert.equal(await app.sent('PUT', /messages$/), before + 1)
})

test('after some minutes in the background, the inbox is up to date', async () => {
  const page = await openInbox('collector')
  await row(page, STAFF).waitFor()
  const other = await openInbox('collector')
  await swipe(other, STAFF, 'Delete')
  await row(other, STAFF).waitFor({ state: 'hidden' })
  const deleted = other.waitForResponse((reply) => reply.request().method() === 'PUT')
  await comeBack(other)
  await deleted

  await comeBack(page, 6)
  await row(page, STAFF).waitFor({ state: 'hidden' })
  await row(page, NOTICE).waitFor()
})

test('a notice that failed is loaded again, runs nothing, and opens its links outside', async () => {
  const page = await openInbox('collector')
  await page.route(/\/messages\/\d+$/, (route) => route.fulfill({ status: 404, json: {} }), { times: 1 })
  await row(page, NOTICE).click()
  await button(page, 'Retry').waitFor()

  await page.route(/\/messages\/\d+$/, async (route) => {
    const notice = await (await route.fetch()).json()
    const attack =
      '<script>top.document.title = "ran"</script><img alt="" src="x" onerror="top.document.title = `ran`">'
    const layout =
      '<table width="600" height="100%"><tr><td width="600" style="height: 100vh">Wide</td></tr></table>'
    await route.fulfill({ json: { ...notice, body: attack + layout + notice.body } })
  })
  await page.context().route('https://fairs.vellomi.example/**', (route) => route.fulfill({ body: 'Dates' }))
  await button(page, 'Retry').click()
  const opened = page.context().waitForEvent('page')
  const frame = page.locator('iframe[title="Message"]')
  await frame.contentFrame().getByRole('link', { name: 'See all dates' }).click()
  await shownOnce(await opened, 'Dates')
  assert.notEqual(await page.title(), 'ran')
  assert.ok((await frame.boundingBox())!.height < 1000)
  const table = await frame.contentFrame().getByRole('table').first().boundingBox()
  assert.ok(table!.x + table!.width <= 390)
  assert.equal(await button(page, 'Reply').count(), 0)
})

test('bulk edit starts with nothing ticked, in a list that keeps its place', async () => {
  const page = await openInbox('collector')
  const rows = page.getByTestId('message-item')
  const list = page.getByTestId('tab-flat-list')
  const scrolled = () => list.evaluate((element) => element.scrollTop)
  const last = await rows.last().elementHandle()
  await last!.scrollIntoViewIfNeeded()
  const place = await scrolled()
  assert.ok(place > 0)
  await last!.click()
  await rows.first().waitFor({ state: 'hidden' })
  await page.goBack()
  await rows.first().waitFor()

  await button(page, 'Bulk edit').click()
  await page.getByRole('checkbox').first().waitFor()
  assert.equal(await scrolled(), place)
  assert.equal(await page.getByRole('checkbox', { checked: true }).count(), 0)
})
