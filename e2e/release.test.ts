import assert from 'node:assert/strict'
import { test } from 'node:test'
import type { Page } from 'playwright-core'
import { button, followLink, pressDeliberately, shown } from './steps.ts'
import { assertAccessible, prepareApp, signIn } from './support.ts'

const app = prepareApp()

const BOX_SET = 7200001
const WHITE_LABEL = 7200002
const BOOTLEG = 7200003
const TEN_WORDS = 'Six discs later I still put the first one on'

const openRelease = (page: Page, id: number) => followLink(page, `/release/${id}`)

async function openAs(username: string, id: number) {
  const page = await app.open(`/release/${id}`)
  await signIn(page, username)
  await shown(page, /^Version of /)
  return page
}

test('a box set shows its tracks, credits and details, and asks only for the pictures in sight', async () => {
  const page = await openAs('collector', BOX_SET)
  await shown(page, '6 x CD - Album, Remastered')
  await shown(page, 'No copies available.')
  await button(page, 'Play previews').waitFor()
  await button(page, 'Show all 150 tracks').click()
  await shown(page, '6-24c')

  await page.getByRole('tab', { name: 'Credits' }).click()
  await assertAccessible(page)
  await button(page, 'See all 300 credits').click()
  await shown(page, '300 credits')
  await page.locator('[data-testid="artist-credit-card-8"] img[src*="portrait"]').first().waitFor()
  await assertAccessible(page)
  assert.ok((await app.sent('GET', /\/artists\/72\d+$/)) < 40)

  await button(page, 'Back').click()
  await button(page, 'View more details').click()
  for (const text of ['2019', 'United States', 'Tins Of Tape', 'Mastered At']) await shown(page, text)
  await assertAccessible(page)
})

test('a newcomer wants, collects and rates a release; what is refused does not look saved', async () => {
  const page = await openAs('newcomer', WHITE_LABEL)
  await shown(page, 'No images available')
  await button(page, 'Explore other versions').click()
  await shown(page, /^There is no Master Release/)

  await button(page, 'Add to wantlist').click({ clickCount: 3 })
  await button(page, 'Added to Wantlist').waitFor()
  assert.equal(await app.sent('PUT', /\/wants\/7200002$/), 1)

  await page.getByTestId('star-4').click()
  await button(page, 'Remove rating').waitFor()
  await app.fail({ method: 'DELETE', path: '/rating/', status: 422 })
  await button(page, 'Remove rating').click()
  await shown(page, 'Your rating could not be saved. Please try again.')
  await page.getByRole('slider', { name: '4 out of 5 stars selected' }).waitFor()

  await button(page, 'Add to my collection').click()
  await pressDeliberately(button(page, 'Save'))
  await shown(page, '1 in collection')
  await assertAccessible(page)
  await button(page, 'Manage your copies').click()
  await button(page, /^Actions menu/).click()
  await button(page, 'Remove from Collection').click()
  await shown(page, '0 copies in your Collection')
  await button(page, 'Back').click()
  await button(page, 'Add to my collection').waitFor()

  // A tap that still waits when the page closes is not lost, not even right after the last one has been carried out.
  const sent = (method: string) =>
    page.waitForRequest((request) => request.method() === method && /wants/.test(request.url()))
  const removal = sent('DELETE')
  await button(page, 'Added to Wantlist').click()
  await removal
  const addition = sent('PUT')
  await button(page, 'Add to wantlist').press('Enter')
  await button(page, 'Back').click()
  await addition
})

test('a refused review keeps its text, an accepted one is sent once, and all reviews can be read', async () => {
  const page = await openAs('collector', BOX_SET)
  const field = page.getByRole('textbox', { name: 'Review' })
  // Without the hundred tracks, the elements below are found faster.
  await page.getByRole('tab', { name: 'Credits' }).click()
  await button(page, 'Add a review').click()
  await field.fill('Too short')
  await pressDeliberately(button(page, 'Save'))
  await shown(page, 'Please write a review that is at least ten words long.')
  await assertAccessible(page)

  await field.fill(TEN_WORDS)
  await app.fail(
    { method: 'POST', path: '/reviews$', status: 422, body: { message: 'Not today.' } },
    { method: 'POST', path: '/reviews$', delay: 300 },
  )
  await pressDeliberately(button(page, 'Save'))
  await shown(page, 'Not today.')
  assert.equal(await field.inputValue(), TEN_WORDS)
  await pressDeliberately(button(page, 'Save'), 2)
  await shown(page, / • 24 reviews$/)
  assert.equal(await app.sent('POST', /\/reviews$/), 2)

  await button(page, 'See all reviews').click()
  await shown(page, '24 reviews')
  await button(page, /^Reply to/)
    .first()
    .click()
  await shown(page, 'Reply to collector’s comment')
  await field.fill(`${TEN_WORDS} again`)
  await pressDeliberately(button(page, 'Save'))
  await field.waitFor({ state: 'detached' })
  await button(page, /^Show replies/)
    .first()
    .click()
  await shown(page, `${TEN_WORDS} again`)
  await assertAccessible(page)
})

test('a missing, an unreachable and a blocked release each say so and leave a way on', async () => {
  const page = await openAs('collector', BOOTLEG)
  await shown(page, /^This release is blocked from sale/)
  assert.equal(await button(page, /^(Shop for this version|Add a review)$/).count(), 0)

  await openRelease(page, 1)
  await shown(page, 'Record Scratch.')
  await page.getByRole('dialog').click({ trial: true })
  await page.mouse.click(195, 60)
  await shown(page, 'Search Vellomi')

  // Only the release itself decides whether the page is there.
  await app.fail(
    { path: `/releases/${WHITE_LABEL}$`, status: 422 },
    { path: `/releases/${WHITE_LABEL}$`, status: 200, body: 'Welcome to the shop’s network' },
    { path: '/rating/', status: 403 },
    { operation: 'StreamingService', body: { errors: [{ message: 'No previews today' }] } },
  )
  await openRelease(page, WHITE_LABEL)
  const noRelease = page.waitForResponse(
    (reply) => reply.url().endsWith(`/releases/${WHITE_LABEL}`) && reply.status() === 200,
  )
  await button(page, 'Retry').click()
  await noRelease
  await button(page, 'Retry').click()
  await shown(page, 'Last sold Never')
  await button(page, 'Add to wantlist').click({ trial: true })
  assert.equal(await page.getByText('Record Scratch.').count(), 0)

  await page.getByRole('link', { name: 'Sell a copy of Untitled White Label' }).click()
  await page.getByRole('textbox', { name: 'Pricing' }).waitFor()
})
