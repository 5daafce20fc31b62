import assert from 'node:assert/strict'
import { test } from 'node:test'
import type { Locator, Page } from 'playwright-core'
import type { OutsideCall } from '../service/outside/outsideState.ts'
import { button, followLink, shownOnce, text } from './steps.ts'
import { assertAccessible, prepareApp, signIn } from './support.ts'

const app = prepareApp()

const RELEASE = '/release/7100001'
const MASTER = '/master/7100000'

/** Opens a record's page. `sounding` tells what the app's audio elements play. */
async function open(path: string) {
  const page = await app.open(path)
  const errors: string[] = []
  page.on('pageerror', ({ message }) => errors.push(message))
  const audios = await page.evaluateHandle(() => {
    const played = new Set<HTMLMediaElement>()
    const { play } = HTMLMediaElement.prototype
    HTMLMediaElement.prototype.play = function () {
      played.add(this)
      return play.call(this)
    }
    return played
  })
  await signIn(page, 'newcomer')
  const sounding = (clip: string, from = 0) =>
    page.waitForFunction(
      ([played, clip, from]) =>
        [...played]
          .filter(({ paused, currentTime }) => !paused && currentTime >= from)
          .map(({ src }) => src.split('-').at(-1))
          .join() === clip,
      [audios, clip, from] as const,
    )
  return { page, errors, sounding, silent: () => sounding('') }
}

async function drag(page: Page, from: Locator, distance: number) {
  await from.hover()
  const { x, y, width, height } = (await from.boundingBox())!
  await page.mouse.down()
  await page.mouse.move(x + width / 2, y + height / 2 + distance, { steps: 12 })
  await page.mouse.up()
}

test('previews play, follow their controls, go on through the list and across pages, and end with the bar', async () => {
  const { page, errors, sounding, silent } = await open(RELEASE)
  const bar = page.getByTestId('mini-player')
  const sheet = page.getByRole('dialog', { name: 'Previews' })
  await button(page, 'Play previews').click()
  await sounding('1.wav', 0.5)
  await assertAccessible(page)
  await button(bar, 'next').click({ clickCount: 3 })
  await sounding('4.wav')

  await drag(page, button(bar, 'Maximize video player'), -80)
  await button(sheet, /^2 /).click()
  await sounding('2.wav', 0.5)
  await assertAccessible(page)
  const slider = sheet.getByRole('slider')
  await slider.click()
  await sounding('2.wav', Number(await slider.getAttribute('max')) / 2 - 1)
  await slider.press('End')
  await sounding('3.wav')
  await button(sheet, 'pause').click()
  await silent()
  await button(sheet, 'Play').click()
  await button(sheet, 'MiniMize video player').click()
  await button(bar, 'Maximize video player').and(page.locator(':focus')).waitFor()

  await button(bar, 'Maximize video player').click()
  await button(sheet, 'pause').waitFor()
  await followLink(page, '/sell/orders')
  await sheet.waitFor({ state: 'detached' })
  await shownOnce(page, 'You have no orders')
  await page.getByRole('tab', { name: 'Collection' }).click()
  await sounding('3.wav', 1)
  await drag(page, button(bar, 'Maximize video player'), 60)
  await bar.waitFor({ state: 'detached' })
  await silent()
  assert.deepEqual(errors, [])
})

test('while a preview plays, a form can be saved and its message can be read', async () => {
  const { page } = await open(RELEASE)
  await button(page, 'Play previews').click()
  await button(page.getByTestId('mini-player'), 'pause').waitFor()
  await page.getByRole('link', { name: /^Sell a copy/ }).click()
  await page.getByRole('textbox', { name: 'Pricing' }).fill('12')
  for (const field of ['Media', 'Sleeve']) {
    await button(page, `${field} Condition, Select option`).click()
    await button(page, 'Mint (M)').click()
  }
  await app.fail({ method: 'POST', path: '/marketplace/listings', status: 422 })
  await button(page, 'Save').click()
  // Whatever covered the message would take this click.
  await text(page, 'Could not create listing').click({ trial: true })
})

test('a clip that fails says so, and a video ends the previews and plays on when the phone is turned', async () => {
  const { page, errors, sounding, silent } = await open(RELEASE)
  await app.fail({ path: '^/previews/', status: 404 })
  await button(page, 'Play previews').click()
  await shownOnce(page, 'This preview could not be played.')
  await button(page.getByTestId('mini-player'), 'Play').click()
  await sounding('1.wav', 0.2)

  await button(page, /^The Perennials - /)
    .first()
    .click()
  const clock = page.frameLocator('iframe').locator('time')
  await clock.filter({ hasText: /0:0[2-9]/ }).waitFor()
  await silent()
  await assertAccessible(page)

  await page.frameLocator('iframe').getByRole('button', { name: 'Pause' }).click()
  const pausedAt = await clock.textContent()
  await page.setViewportSize({ width: 844, height: 390 })
  await button(page, /^1 The Perennials/).click()
  assert.equal(await clock.textContent(), pausedAt)

  await button(page, /^2 The Perennials/).click()
  await page.locator('iframe[src*="/embed/evergreen-1?"][src*="start=0"]').waitFor()
  await page.getByTestId('video-player-close-button').click()
  await page.locator('iframe').waitFor({ state: 'detached' })
  assert.deepEqual(errors, [])
})

test('a user links Last.fm, scrobbles a record and a track, and signs in anew after withdrawing the permission', async () => {
  const { page } = await open(MASTER)
  const scrobbled = async () =>
    ((await app.control('calls')) as OutsideCall[])
      .filter(({ service }) => service === 'lastfm')
      .map((call) => (call.arguments as unknown[]).length)
  const choose = async (choice: string | RegExp) => {
    await button(page, 'Scrobble on Last.FM').click()
    await button(page.getByRole('dialog'), choice).first().click()
  }
  const chooseAndAnswer = async (choice: string | RegExp, answer: string) => {
    const [approval] = await Promise.all([page.waitForEvent('popup'), choose(choice)])
    await approval.getByText(answer).click()
  }
  const ALBUM = 'Scrobble the entire album to Last.FM'

  await chooseAndAnswer(ALBUM, 'Cancel')
  await shownOnce(page, 'Could not authenticate with Last.FM.')
  await chooseAndAnswer(ALBUM, 'Yes, allow access')
  await shownOnce(page, 'Scrobbled successfully')

  await fetch(new URL('/outside/lastfm/settings/applications', page.url()), { method: 'POST' })
  await choose(ALBUM)
  await shownOnce(page, 'Scrobble failed')
  await chooseAndAnswer(/^Scrobble (?!the entire)/, 'Yes, allow access')
  await shownOnce(page, 'Scrobbled successfully')

  await button(page, 'Scrobble on Last.FM').click()
  const tracks = button(page.getByRole('dialog'), /^Scrobble (?!the entire)/)
  await tracks.first().waitFor()
  await assertAccessible(page)
  assert.deepEqual(await scrobbled(), [await tracks.count(), 1])
})

test('the return page hands its link to the tab that asked, and starts the app when that one is gone', async () => {
  const { page } = await open(MASTER)
  const comeBack = async (tab: string | null) => {
    const address = `/return.html?link=${encodeURIComponent('dozavovive://widget/collection')}&tab=${tab}`
    const [opened] = await Promise.all([
      page.context().waitForEvent('page'),
      page.evaluate((url) => void window.open(url, '_blank', 'noopener'), address),
    ])
    return opened
  }
  const onCollection = (tab: Page) => tab.getByRole('tab', { name: 'Collection', selected: true }).waitFor()
  await button(page, 'Scrobble on Last.FM').waitFor()

  for (const opened of [await comeBack('gone'), await comeBack('gone')]) await onCollection(opened)
  assert.equal(await page.getByRole('tab', { name: 'Explore', selected: true }).count(), 1)

  const returned = await comeBack(await page.evaluate(() => sessionStorage.getItem('vellomi/tab')))
  await onCollection(page)
  if (!returned.isClosed()) await returned.waitForEvent('close')
})
