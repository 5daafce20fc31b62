import bwip from 'bwip-js/node'
import assert from 'node:assert/strict'
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { after, test } from 'node:test'
import type { Page } from 'playwright-core'
import sharp from 'sharp'
import { firstButton as button, search, sheetGone, shown } from './steps.ts'
import { assertAccessible, prepareApp, signIn } from './support.ts'

/** A code on a sleeve, held askew and a little out of focus. */
async function picture(bcid: string, text: string, degrees = 0) {
  const code = await bwip.toBuffer({ bcid, text, scale: 3, padding: 14, backgroundcolor: 'ffffff' })
  const input = await sharp(code).rotate(degrees, { background: '#987' }).blur(0.7).toBuffer()
  const sleeve = sharp({ create: { width: 1280, height: 720, channels: 3, background: '#987' } })
  return sleeve.composite([{ input }]).jpeg().toBuffer()
}

const folder = mkdtempSync(join(tmpdir(), 'camera-'))
const film = join(folder, 'film.mjpeg')
const emptySleeve = await sharp({ create: { width: 1280, height: 720, channels: 3, background: '#987' } })
  .jpeg()
  .toBuffer()
const showCamera = (frame: Buffer) => writeFileSync(film, Buffer.concat([frame, frame]))
showCamera(emptySleeve)
after(() => rmSync(folder, { recursive: true }))

const app = prepareApp(['--use-fake-device-for-media-stream', `--use-file-for-fake-video-capture=${film}`])

/** How far down the list each tab stop is, after those above it. */
async function tabThrough(page: Page, stops: number) {
  const places: number[] = []
  while (places.length < stops) {
    await page.keyboard.press('Tab')
    const place = await page.locator(':focus').evaluate((focused) => {
      const list = focused.closest('[data-testid="search-results-list"]')
      return list && list.scrollTop + focused.getBoundingClientRect().top
    })
    if (place !== null) places.push(place)
    else assert.equal(places.length, 0, 'Tab left the list')
  }
  return places
}

test('a text is searched, narrowed and sorted, and found again in the history', async () => {
  const page = await app.open()
  await signIn(page, 'collector')
  const searches: string[] = []
  page.on('request', (request) => void (request.url().includes('&q=') && searches.push(request.url())))
  await search(page, 'the')
  await shown(page, /^[\d,]+ results$/)
  await assertAccessible(page)
  const places = await tabThrough(page, 60)
  assert.deepEqual(
    places,
    places.toSorted((one, other) => one - other),
  )

  await page.getByRole('menuitem', { name: 'Versions' }).click()
  await page.getByTestId('search-release-marketplace-button').first().waitFor()
  await button(page, 'Filters').click()
  await button(page, /^Genre/).click()
  const value = page.getByRole('menuitem', { name: /^Funk/ })
  const place = await value.boundingBox()
  await value.click()
  await button(page, 'Remove Funk / Soul').waitFor()
  assert.deepEqual(await value.boundingBox(), place, 'The first chip has moved the value')
  await button(page, 'Apply Filters').click()
  await button(page, /^Sort by/i).click()
  await page.getByRole('menuitem', { name: 'Most wanted' }).click()
  await button(page, 'Apply').click()
  await page.getByRole('dialog').waitFor({ state: 'detached' })
  await shown(page, '1 applied')
  await shown(page, /^[\d,]+ results$/)
  assert.match(searches.at(-1) ?? '', /&genre=Funk%20%2F%20Soul&q=the&sort=want&type=release$/)
  await assertAccessible(page)

  await page.getByTestId('search-release-card-0').click()
  await shown(page, /^Version of /)
  await page.goBack()
  await shown(page, '1 applied')
  await button(page, 'Filters').click()
  await button(page, /^Genre/).click()
  await page.getByRole('menuitem', { name: /^Funk/ }).click()
  await button(page, 'Clear all').click()
  await page.getByText('1 applied').waitFor({ state: 'hidden' })
  await page.keyboard.press('Escape')
  await sheetGone(page)
  await button(page, 'Clear').click()
  await shown(page, 'Recently viewed items')
  await assertAccessible(page)
  await button(page, 'Recent searches').click()
  await shown(page, '1 search')
  await assertAccessible(page)
  await button(page, / - /).click()
  await button(page, /^Release: /).waitFor()
})

test('a filmed barcode leads to its release, and photos of the other kinds of code to theirs', async () => {
  showCamera(await picture('ean13', '5997941798286', 40))
  const page = await app.open('/', { permissions: ['camera'] })
  await button(page, 'Close').click()
  await button(page, 'Barcode scanner').click()
  await button(page, /^Release: Gatlyktor i dimman/).click()
  await shown(page, 'Version of Gatlyktor i dimman')
  await page.goBack()

  showCamera(emptySleeve)
  const photograph = async (buffer: Buffer) => {
    await button(page, 'More options').click()
    const chooser = page.waitForEvent('filechooser')
    await button(page, /^Use system camera app/).click()
    await (await chooser).setFiles({ name: 'photo.jpg', mimeType: 'image/jpeg', buffer })
  }
  for (const [kind, code, found] of [
    ['upca', '036000291452', /^Release: Garasu no Hashi/],
    ['upce', '04252614', /^Release: Promises at Dawn/],
    ['ean8', '96385074', /^Release: Half a Shoreline/],
    ['qrcode', 'Boathouse Tapes', /^Release: The Complete Boathouse Tapes/],
  ] as const) {
    await button(page, 'Barcode scanner').click()
    await photograph(await picture(kind, code, 20))
    await button(page, found).waitFor()
    assert.equal(await page.getByRole('searchbox').inputValue(), code)
  }

  await button(page, 'Barcode scanner').click()
  await shown(page, 'Point the camera at a barcode')
  await assertAccessible(page)
  await photograph(emptySleeve)
  await shown(page, 'No barcode detected in photo.')
})

test('a genre leads to the releases of a decade; a failed request is not "not found"', async () => {
  const page = await app.open('/release/21096')
  await signIn(page, 'newcomer')
  await app.fail(
    { operation: 'StyleDetails', status: 500 },
    { path: '/database/search', status: 422, times: 2 },
  )
  await button(page, 'Prog Rock').click()
  await button(page, 'Retry').click()
  await page.getByText('Trending Releases').waitFor()
  assert.equal(await page.getByText('not found').count(), 0)
  await page.goBack()

  await button(page, 'Rock').click()
  await shown(page, /^Styles \(\d+\)$/)
  await assertAccessible(page)
  await button(page, /^\d{4}s/).click()
  await shown(page, /^[\d,]+ items$/)
  await assertAccessible(page)
  const added = page.waitForResponse((reply) => reply.request().method() === 'PUT')
  await button(page, /^Actions menu/).click()
  await button(page, 'Add to Wantlist').click()
  assert.equal((await added).status(), 201)
})
