import assert from 'node:assert/strict'
import { test } from 'node:test'
import type { Page } from 'playwright-core'
import sharp from 'sharp'
import { button, shownOnce, text } from './steps.ts'
import { assertAccessible, logOut, prepareApp, signIn } from './support.ts'

const app = prepareApp()

const field = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true })

async function press(page: Page, ...names: (string | RegExp)[]) {
  for (const name of names) await button(page, name).click()
}

async function openProfile() {
  const page = await app.open()
  await signIn(page, 'collector')
  await page.getByRole('tab', { name: 'Profile' }).click()
  await shownOnce(page, 'My public profile')
  return page
}

test('the profile card is shared as a picture in the chosen colour', async () => {
  const page = await openProfile()
  await assertAccessible(page)
  await page.getByTestId('account-profile-share-button').click()
  await button(page, 'Share Image').click({ trial: true, timeout: 30_000 })
  await assertAccessible(page)
  await press(page, 'Customize')
  await page.getByRole('radio', { name: 'Color: Blue' }).click()
  await assertAccessible(page)
  await page.getByRole('radio', { name: 'Color: Red' }).click()
  await press(page, 'Apply')

  // Pressed as soon as it can be, the button must not hand out the picture of an earlier colour.
  const download = page.waitForEvent('download', { timeout: 30_000 })
  await button(page, 'Share Image').click({ timeout: 30_000 })
  const picture = sharp(await (await download).path())
  const { width, height } = await picture.metadata()
  assert.deepEqual([width, height], [1080, 1920])
  const pixel = await picture.extract({ left: 10, top: 960, width: 1, height: 1 }).raw().toBuffer()
  assert.equal(pixel.toString('hex'), 'c73d2cff')
})

test('a refused edit keeps the page and the text; the next try is saved', async () => {
  const page = await openProfile()
  await press(page, 'Settings', /^User /, 'Profile')
  await field(page, 'Description').fill('Mostly dub.')
  await assertAccessible(page)
  await app.fail({ method: 'POST', path: '/users/collector$', status: 422, body: { message: 'Not now.' } })
  await press(page, 'Update profile, button')
  await shownOnce(page, 'Not now.')
  assert.equal(await field(page, 'Description').inputValue(), 'Mostly dub.')

  await press(page, 'Update profile, button', 'Profile')
  assert.equal(await field(page, 'Description').inputValue(), 'Mostly dub.')
})

test('address and currency are saved, and a double tap goes back one page', async () => {
  const page = await openProfile()
  await press(page, 'Settings', /^Buying /, 'Shipping info', 'Edit')
  await field(page, 'City').fill('Leeds')
  await page.getByRole('checkbox').click()
  await assertAccessible(page)
  await app.fail({ method: 'PUT', delay: 500 })
  await button(page, 'Save address').dblclick()
  await page.getByText(/^Leeds, /).waitFor()
  assert.match(await field(page, 'Phone number (optional)').inputValue(), /^5550/)
  await assertAccessible(page)

  await press(page, 'Back', 'Currency', /^Display currency/, /\(¥\)$/, 'Save currency')
  await shownOnce(page, 'Currency saved!')
  await page.getByRole('tab', { name: 'Explore' }).click()
  await page.getByText(/^¥/).first().waitFor()
})

test('a screen that was out of sight has the colours of the dark mode too', async () => {
  const page = await openProfile()
  const colour = () => text(page, 'My public profile').evaluate((words) => getComputedStyle(words).color)
  const inLightMode = await colour()
  await press(page, 'Settings', /^App settings /)
  await page.getByRole('switch', { name: 'Enable Dark Mode' }).click()
  await press(page, 'Back', 'Back')
  assert.notEqual(await colour(), inLightMode)
})

test('a logout without network leaves nothing of the user', async () => {
  const page = await openProfile()
  await press(page, 'Settings')
  await assertAccessible(page)
  await press(page, /^App settings /)
  await page.getByRole('switch', { name: 'Enable Dark Mode' }).click()
  await assertAccessible(page)

  await page.context().setOffline(true)
  await logOut(page)
  await press(page, 'Close')
  await shownOnce(page, 'Search Vellomi')
  assert.doesNotMatch(await page.evaluate(() => JSON.stringify(localStorage)), /collector|userThemeOverride/)
})
