import assert from 'node:assert/strict'
import { beforeEach, test } from 'node:test'
import type { Page } from 'playwright-core'
import { button, openTab, pressDeliberately, scrollTo, shown, shownOnce } from './steps.ts'
import { assertAccessible, prepareApp, signIn } from './support.ts'

const app = prepareApp()
beforeEach(() => app.control('reset', {}))

const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true }).waitFor()
const goBack = (page: Page) => page.getByTestId('header-back-btn').filter({ visible: true }).click()

async function openSignedIn(path: string, username = 'collector') {
  const page = await app.open(path)
  await signIn(page, username)
  return page
}

test('friends are listed, sorted, found by name, removed and added', async () => {
  const page = await openSignedIn('/')
  await button(page, /^Friends/).click()
  await page.getByRole('tab', { name: 'Recent activity', selected: true }).waitFor()
  await heading(page, 'Today')
  await assertAccessible(page)

  await page.getByRole('tab', { name: 'Friends list' }).click()
  await shownOnce(page, '32 Friends')
  await heading(page, 'A')
  await button(page, 'Sort by Name').click()
  await page.getByRole('menuitem', { name: 'Date Added' }).click()
  await page.getByRole('dialog').waitFor({ state: 'detached' })
  // From the newest friends to the oldest.
  await heading(page, 'Past Month')
  await scrollTo(page, button(page, /^vinylwanderer/))

  await button(page, 'Add to friends').click()
  const name = page.getByRole('textbox', { name: 'Username' })
  await name.fill('nobody_at_all')
  await name.press('Enter')
  await shownOnce(page, 'Sorry, that username does not exist.')
  await assertAccessible(page)
  await app.fail({ path: '/users/Seller$', status: 403, body: { message: 'Try again later.' } })
  await name.fill('Seller')
  await button(page, 'Find user').click()
  await page.getByText('Try again later.').first().waitFor()
  assert.equal(await page.getByText('does not exist').count(), 0)
  await button(page, 'Find user').click()
  await heading(page, 'seller')

  await button(page, 'Remove from friends').click()
  await goBack(page)
  await shownOnce(page, '31 Friends')

  await button(page, 'Add to friends').click()
  await name.fill('seller')
  await name.press('Enter')
  await heading(page, 'seller')
  await app.fail({
    method: 'POST',
    path: '/friends$',
    status: 422,
    delay: 500,
    body: { message: 'Not now.' },
  })
  await button(page, 'Add to friends').dblclick()
  await page.getByText('Not now.').first().waitFor()
  await button(page, 'Add to friends').click()
  await goBack(page)
  await shownOnce(page, '32 Friends')
  assert.equal(await app.sent('POST', /friends$/), 2)
  assert.equal(await app.sent('DELETE', /friends$/), 1)
})

test('whoever adds a first friend comes back to what that friend has done', async () => {
  const page = await openSignedIn('/', 'newcomer')
  await openTab(page, 'Profile')
  await button(page, 'Add friends').click()
  await shown(page, 'No recent friends activity')
  await button(page, 'Add to friends').click()
  await page.getByRole('textbox', { name: 'Username' }).fill('collector')
  await button(page, 'Find user').click()
  await heading(page, 'collector')
  await button(page, 'Add to friends').click()
  await goBack(page)
  await heading(page, 'Today')
})

test('from profile to list to profile and back, each page shows its own user', async () => {
  const page = await openSignedIn('/user/hidden_shelf')
  await heading(page, 'hidden_shelf')
  await app.fail({ path: '/users/seller$', status: 403 })
  await page.getByRole('link', { name: 'seller' }).click()
  await button(page, 'Retry').click()
  await heading(page, 'seller')
  await goBack(page)
  await heading(page, 'hidden_shelf')
  await button(page, 'Lists').click()
  await shownOnce(page, '1 list')
  await assertAccessible(page)
  assert.equal(await app.sent('GET', /hidden_shelf\/(wants|collection)/), 0)

  await button(page, /^Twenty-five/).click()
  await shownOnce(page, '25 results')
  await button(page, 'Read more').click()
  await assertAccessible(page)
  await page.getByRole('link', { name: 'collector' }).click()
  await button(page, 'Edit my profile').waitFor()
  await button(page, 'Contributions').waitFor()
  await assertAccessible(page)

  await goBack(page)
  await scrollTo(page, page.getByTestId('discover-list-item-24'))
  await button(page, /^By/).click()
  await heading(page, 'hidden_shelf')
  await button(page, 'Remove from friends').waitFor()
})

test('a public collection keeps its rows when a page fails, and adds to the own wantlist', async () => {
  const page = await openSignedIn('/user/collector/collection', 'newcomer')
  await shownOnce(page, '1,200 items')
  await assertAccessible(page)

  await button(page, /^Actions menu/)
    .first()
    .click()
  await button(page, 'Add to wantlist').click()
  await page.getByRole('dialog').waitFor({ state: 'detached' })

  await app.fail({
    operation: 'PublicCollection',
    status: 200,
    body: { data: null, errors: [{ message: 'Down' }] },
  })
  await scrollTo(page, page.getByText('The rest of the list could not be loaded.'), 2000)
  assert.ok((await page.getByTestId('public-release-card').count()) > 0)
  assert.equal(await app.sent('PUT', /newcomer\/wants/), 1)

  await button(page, /^Sort by Artist ascending/).click()
  await page.getByRole('menuitem', { name: 'Descending' }).click()
  await page.getByRole('menuitem', { name: 'Date Added' }).click()
  await button(page, 'Apply').click()
  await heading(page, 'Today')

  await page.goto(new URL('/user/hidden_shelf/collection', page.url()).href)
  await shownOnce(page, 'No data found')
})

test('a contribution has the marks of its own page, and keeps a new one when the next page comes', async () => {
  const page = await openSignedIn('/user/seller', 'newcomer')
  await button(page, 'Wantlist').click()
  await shownOnce(page, '24 items')
  await goBack(page)
  await button(page, /^Machi no Drive/).click()
  await button(page, 'Add to my collection').click()
  await pressDeliberately(button(page, 'Save'))
  await shown(page, '1 in collection')
  await goBack(page)
  await button(page, 'Contributions').click()
  await heading(page, 'Contributions from seller')
  await assertAccessible(page)

  const first = await page.getByTestId('contribution-card-0-release').first().textContent()
  const card = page.getByTestId('contribution-card-0').filter({ hasText: first ?? '' })
  await card.getByRole('button', { name: 'Actions menu' }).click()
  await button(page, /^Remove from\s+Collection$/).waitFor()
  const added = page.waitForResponse((reply) => reply.request().method() === 'PUT')
  await button(page, 'Add to Wantlist').click()
  await added
  await page.getByRole('dialog').waitFor({ state: 'detached' })
  await scrollTo(page, page.getByTestId('contribution-card-21'))
  await scrollTo(page, card, -5000)
  await card.getByRole('button', { name: 'Actions menu' }).click()
  await button(page, 'Remove from Wantlist').waitFor()
})
