import assert from 'node:assert/strict'
import { test } from 'node:test'
import type { Page } from 'playwright-core'
import { logIn, prepareApp, signIn } from './support.ts'

const app = prepareApp()

type Point = { x: number; y: number }

async function dragMouse(page: Page, from: Point, to: Point) {
  await page.mouse.move(from.x, from.y)
  await page.mouse.down()
  await page.mouse.move(to.x, to.y, { steps: 8 })
  await page.mouse.up()
}

async function dragFinger(page: Page, from: Point, to: Point) {
  const screen = await page.context().newCDPSession(page)
  await screen.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [from] })
  for (const part of [0.25, 0.5, 0.75, 1]) {
    const point = { x: from.x + (to.x - from.x) * part, y: from.y + (to.y - from.y) * part }
    await screen.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints: [point] })
  }
  await screen.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
}

async function openCollection() {
  const page = await app.open('/', { hasTouch: true })
  await signIn(page, 'collector')
  await page.getByRole('tab', { name: 'Collection' }).click()
  await page.getByText('1,200 items').waitFor()
  return page
}

test('a desktop window shows the app and its dialogs in a column, and a mouse moves a carousel', async () => {
  const page = await app.open('/', { viewport: { width: 1430, height: 900 } })
  await logIn(page, 'newcomer')
  const accept = page.getByRole('button', { name: 'Accept' })
  assert.ok((await accept.boundingBox())!.width < 430)
  await accept.click()
  await accept.waitFor({ state: 'hidden' })

  const carousel = page.getByTestId(/^discover-carousel-/).first()
  await page.getByText('Member Since').waitFor()
  await carousel.hover()
  const { x, y, width } = (await carousel.boundingBox())!
  assert.deepEqual([x, width], [500, 430])
  await dragMouse(page, { x: x + 300, y: y + 50 }, { x: x + 100, y: y + 50 })
  assert.equal(await carousel.evaluate((list) => list.scrollLeft), 200)
  await carousel.hover() // The drag has opened no release.

  await page.setViewportSize({ width: 844, height: 390 })
  assert.equal((await carousel.boundingBox())?.width, 844)
})

test('a list that is left while it scrolls shows its rows on the way back', async () => {
  const page = await openCollection()
  async function leave(tab: string, testId: string) {
    const list = page.getByTestId(testId).filter({ visible: true })
    // The browser tells of the scroll only after the tap.
    await list.evaluate((scroller) => {
      scroller.scrollTop = 1500
      document.querySelector<HTMLElement>('[role=tab][aria-label=Wantlist]')!.click()
    })
    await page.getByRole('tab', { name: 'Wantlist', selected: true }).waitFor()
    await page.getByRole('tab', { name: tab }).click()
    await page.waitForFunction(() =>
      document.elementFromPoint(195, 500)?.closest('[data-testid*=item], [data-testid*=card]'),
    )
  }
  await leave('Collection', 'collection-list')
  await page.getByRole('tab', { name: 'Explore' }).click()
  await page.getByRole('button', { name: /Unread Messages?$/ }).click()
  await page.getByTestId('message-item').first().waitFor()
  await leave('Explore', 'tab-flat-list')
})

test('a pull at the top of a list refreshes it, by finger and by mouse', async () => {
  const page = await openCollection()
  const indicator = page.getByRole('progressbar', { name: 'Refreshing' })
  const list = page.getByTestId('collection-list')
  for (const drag of [dragFinger, dragMouse]) {
    await indicator.waitFor({ state: 'hidden' })
    const checked = page.waitForRequest((request) =>
      (request.url() + request.postData()).includes('CollectionCountAndVellomiId'),
    )
    await drag(page, { x: 200, y: 400 }, { x: 200, y: 520 })
    await Promise.all([checked, indicator.waitFor()])
  }

  await indicator.waitFor({ state: 'hidden' })
  await list.evaluate((element) => (element.scrollTop = 2000))
  await dragFinger(page, { x: 200, y: 400 }, { x: 200, y: 520 })
  assert.equal(await indicator.count(), 0)
})

test('the alphabet bar shows the letters that fit, and finds the touched one after a resize', async () => {
  const page = await openCollection()
  await page.getByRole('button', { name: 'Sort by Date Added descending' }).click()
  await page.getByRole('menuitem', { name: 'Artist' }).click()
  await page.getByRole('button', { name: /^Apply/ }).click()
  const bar = page.getByRole('slider', { name: /^Go to/ })
  const letter = bar.getByText('F', { exact: true })
  await letter.waitFor()

  await page.setViewportSize({ width: 390, height: 1100 })
  // The letters take no touches themselves, so the click is forced through to the bar.
  await bar.click({ trial: true })
  await letter.click({ force: true })
  await page.getByRole('heading', { name: 'F', exact: true }).waitFor()

  await page.setViewportSize({ width: 844, height: 390 })
  await bar.getByText(/^.$/).nth(15).waitFor({ state: 'detached' })
  assert.ok((await bar.boundingBox())!.height / (await bar.getByText(/^.$/).count()) >= 13.9)
})
