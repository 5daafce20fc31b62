import assert from 'node:assert/strict'
import { test } from 'node:test'
import type { BrowserContextOptions, Page } from 'playwright-core'
import sharp from 'sharp'
import { button, shownOnce, text } from './steps.ts'
import { assertAccessible, logOut, prepareApp, signIn } from './support.ts'

const app = prepareApp()

const field = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true })

async function press(page: Page, ...names: (string | RegExp)[]) {
  for (const name of names) await button(page, name).click()
}

async function openProfile(options?: BrowserContextOptions) {
  const page = await app.open('/', options)
  await signIn(page, 'collector')
  await page.getByRole('tab', { name: 'Profile' }).click()
  await shownOnce(page, 'My public profile')
  return page
}

test('the profile card is shared as a picture in the chosen colour', async () => {
  const page = await openProfile()
  await assertAccessible(page)
  await page.getByTestId('account-profile-share-button').click()
  await button(page, 'Share Image').click({ trial: true })
  await assertAccessible(page)
  await press(page, 'Customize')
  await page.getByRole('radio', { name: 'Color: Blue' }).click()
  await assertAccessible(page)
  await page.getByRole('radio', { name: 'Color: Red' }).click()
  await press(page, 'Apply')

  // Pressed as soon as it can be, the button must not hand out the picture of an earlier colour.
  const download = page.waitForEvent('download')
  await button(page, 'Share Image').click()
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

test('a new screen scrolls at once under the finger that opened it, and each quick tap on Back counts', async () => {
  const page = await openProfile({ hasTouch: true, viewport: { width: 390, height: 500 } })
  const middle = async (name: string | RegExp) => {
    const box = await button(page, name).boundingBox()
    assert.ok(box)
    return { x: box.x + box.width / 2, y: box.y + box.height / 2 }
  }
  const { x, y } = await middle('My public profile')
  await page.touchscreen.tap(x, y)
  const edit = text(page, 'Edit my profile')
  await edit.waitFor()
  const finger = await page.context().newCDPSession(page)
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: { x: number; y: number }[]) =>
    finger.send('Input.dispatchTouchEvent', { type, touchPoints })
  await touch('touchStart', { x, y })
  for (let moved = 20; moved <= 400; moved += 20) await touch('touchMove', { x, y: y - moved })
  await touch('touchEnd')
  assert.ok(((await edit.boundingBox())?.y ?? 0) < 100)

  await press(page, 'Back', 'Settings', /^Buying /, 'Shipping info')
  const back = await middle('Back')
  for (let taps = 0; taps < 3; taps++) {
    await page.touchscreen.tap(back.x, back.y)
    await page.waitForTimeout(200)
  }
  await shownOnce(page, 'My public profile')
})

test('a screen that was hidden during a change to dark mode has the dark colours too', async () => {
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
