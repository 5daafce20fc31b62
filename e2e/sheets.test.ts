import assert from 'node:assert/strict'
import { test } from 'node:test'
import type { BrowserContextOptions, Locator, Page } from 'playwright-core'
import { button, followLink, shownOnce, tapQuickly } from './steps.ts'
import { assertAccessible, prepareApp, signIn } from './support.ts'

const app = prepareApp()

const sheetGone = (page: Page) => page.locator('[role="dialog"]').waitFor({ state: 'detached' })
const focused = (control: Locator) => control.and(control.page().locator(':focus')).waitFor()

async function openCollection(options?: BrowserContextOptions) {
  const page = await app.open('/', options)
  await signIn(page, 'collector')
  await page.getByRole('tab', { name: 'Collection' }).click()
  await page.getByTestId('collection-release-menu').first().waitFor()
  return page
}

test('Back closes the open sheet and only then leaves the screen', async () => {
  const page = await openCollection()
  for (const opener of ['Filters', 'Sort by Date Added descending']) {
    await button(page, opener).click()
    await page.getByRole('button', { name: /^Apply/ }).waitFor()
    await page.goBack()
    await sheetGone(page)
    await focused(button(page, opener))
  }
  await page.goBack()
  await page.getByRole('tab', { name: 'Explore', selected: true }).waitFor()
})

test('on the first screen too, Back closes the sheet before it leaves the app', async () => {
  const page = await app.open()
  await button(page, 'Log in').waitFor()
  await page.goBack()
  await sheetGone(page)
  await shownOnce(page, 'Search Vellomi')
  await page.goBack()
  await page.waitForURL('about:blank')
})

test('a sheet goes with its screen, and works again after the return', async () => {
  const page = await openCollection()
  await button(page, 'Filters').click()
  await button(page, 'Apply Filters').waitFor()
  await followLink(page, '/sell/orders')
  await sheetGone(page)
  await page.goBack()
  await button(page, 'Filters').click()
  await button(page, 'Apply Filters').click()
  await sheetGone(page)
})

test('a dialog goes with its screen, and Back then leaves the new one', async () => {
  const page = await openCollection()
  await page.getByRole('tab', { name: 'Explore' }).click()
  await button(page, /^Friends/).click()
  await button(page, 'Add to friends').click()
  await page.getByRole('dialog').waitFor()
  await followLink(page, '/sell/orders')
  await page.locator('[aria-modal]').waitFor({ state: 'detached' })
  await page.goBack()
  await button(page, 'Add to friends').click()
  await page.getByRole('dialog').waitFor()
})

test('the folders of the inbox go with their screen, and leave the keys to the next', async () => {
  const page = await openCollection()
  await page.getByRole('tab', { name: 'Explore' }).click()
  await button(page, /Unread Messages?$/).click()
  await button(page, 'Folders').click()
  await page.getByRole('tab', { name: 'Collection' }).click()
  await page.keyboard.press('Tab')
  await focused(button(page, 'Skip to the tab bar'))
  await page.getByRole('tab', { name: 'Explore' }).click()
  await button(page, 'Folders').click()
})

test('the keyboard’s focus follows the screen in front', async () => {
  const page = await openCollection()
  const { keyboard } = page

  await keyboard.press('Tab')
  await focused(button(page, 'Skip to the tab bar'))
  await keyboard.press('Enter')
  await focused(page.getByRole('tab', { name: 'Collection' }))

  const menu = page.getByTestId('collection-release-menu').nth(1)
  await menu.press('Enter')
  await button(page, 'View Details').press('Enter')
  await button(page, 'Add copy').waitFor()
  await sheetGone(page)
  await keyboard.press('Tab')
  await focused(button(page, 'Skip to the tab bar'))
  await assertAccessible(page)
  for (let stop = 0; stop < 20; stop++) {
    await keyboard.press('Tab')
    assert.equal(await page.locator('[aria-hidden="true"] :focus').count(), 0)
  }

  await button(page, 'Back').press('Enter')
  await focused(menu)
})

test('quick ticks in a filter all count, each in its own row', async () => {
  const page = await openCollection({ hasTouch: true })
  await button(page, 'Filters').click()
  const rows = page.getByRole('dialog').getByRole('menuitem')
  const chips = page.getByRole('dialog').getByRole('button', { name: /^Remove / })
  await tapQuickly(page, rows.nth(0), 2)
  assert.equal(await chips.count(), 0)
  const place = await rows.nth(1).boundingBox()
  await tapQuickly(page, rows.nth(0), 1)
  await chips.waitFor()
  assert.deepEqual(await rows.nth(1).boundingBox(), place)
  await tapQuickly(page, rows.nth(1), 3)
  await chips.nth(1).waitFor()
})

test('one opening of a menu gives one choice', async () => {
  const page = await openCollection()
  await page.getByTestId('collection-release-menu').first().click()
  await button(page, 'View Details').click()
  await shownOnce(page, '2 copies in your Collection')
  const removals: string[] = []
  page.on('request', (request) => {
    if (request.postData()?.includes('removeItemFromCollection')) removals.push(request.url())
  })
  const chooseTwice = async (choice: string) => {
    await button(page, /^Actions menu/)
      .first()
      .click()
    await button(page, choice).dblclick()
    await sheetGone(page)
  }

  await chooseTwice('Edit')
  await button(page, 'Save changes').waitFor()
  await page.goBack()
  await chooseTwice('Remove from Collection')
  await page.getByText(/^1 cop\w+ in your Collection$/).waitFor()
  assert.equal(removals.length, 1)
})

test('a row beneath a sheet can be tapped as soon as the sheet is closed', async () => {
  const page = await openCollection({ hasTouch: true })
  const menus = page.getByTestId('collection-release-menu')
  await menus.first().tap()
  await button(page, 'View Details').waitFor()
  const { x, y, width, height } = (await menus.nth(1).boundingBox())!
  await button(page.getByRole('dialog'), 'Close').first().tap()
  // As fast as a hand is.
  await page.waitForTimeout(250)
  await page.touchscreen.tap(x + width / 2, y + height / 2)
  await button(page, 'View Details').tap()
})
