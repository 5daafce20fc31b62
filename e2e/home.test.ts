import assert from 'node:assert/strict'
import { test } from 'node:test'
import { assertAccessible, signIn, prepareApp } from './support.ts'

const app = prepareApp()

test('the home shows the editors’ choice to everybody, and to a user their records, also without a network', async () => {
  await app.fail({ path: 'release_spotlights\\?carousel=2', status: 404 })
  const page = await app.open()
  const spotlights = page.getByTestId(/^discover-carousel-/)
  await page.getByTestId('discover-carousel-ten-records-from-small-rooms').waitFor()
  assert.equal(await spotlights.count(), 2)
  assert.equal(await page.getByTestId('home-carousel-skeleton').count(), 0)

  await signIn(page, 'collector')
  const newest = page.getByTestId('home-collection-item-0')
  await newest.waitFor()
  await page.getByRole('heading', { name: 'Lists' }).waitFor()
  await assertAccessible(page)
  const album = await newest.innerText()

  // Everything that is shown now comes from storage.
  await app.fail({ path: '^/(v3|graphql|vorp)', times: 1000, status: 404 })
  await page.reload()
  await page.getByText('Member Since').waitFor()
  assert.equal(await newest.innerText(), album)
  assert.equal(await spotlights.count(), 2)

  const isInSight = (expected: boolean) =>
    page.waitForFunction(
      ([id, expected]) =>
        document.querySelector(`[data-testid=${id}]`)!.getBoundingClientRect().bottom > 0 === expected,
      ['home-collection-item-0', expected] as const,
    )
  await page.mouse.move(195, 500)
  await page.mouse.wheel(0, 2000)
  await isInSight(false)
  await page.getByRole('tab', { name: 'Explore' }).click()
  await isInSight(true)

  await page.getByTestId('home-collection-see-all-button').click()
  await page.getByRole('tab', { name: 'Collection', selected: true }).waitFor()
})

/** Ways to spoil every value of a kind in a reply. */
const spoilers: { [name: string]: (value: unknown) => unknown } = {
  'null for texts': (value) => (typeof value === 'string' ? null : value),
  'records for texts': (value) => (typeof value === 'string' ? { value: 1 } : value),
  'texts for numbers': (value) => (typeof value === 'number' ? String(value) : value),
  'texts for lists': (value) => (Array.isArray(value) ? 'list' : value),
  'null in lists': (value) => (Array.isArray(value) ? [null, ...value] : value),
}

test('a malformed reply breaks only its section, not the tabs or the stored collection', async () => {
  await app.control('reset', {})
  const page = await app.open()
  await signIn(page, 'collector')
  await page.getByRole('tab', { name: 'Collection' }).click()
  await page.getByText('1,200 items').waitFor()
  // The lock is free once the collection is saved.
  await page.evaluate(() => navigator.locks.request('mirror', () => {}))

  for (const [name, spoil] of Object.entries(spoilers)) {
    await page.route(/\/(v3|vorp)\/(?!.*identity)/, async (route) => {
      const response = await route.fetch()
      const json: unknown = JSON.parse(await response.text(), (_key, value) => spoil(value))
      await route.fulfill({ response, json })
    })
    await page.reload({ waitUntil: 'networkidle' })
    assert.equal(await page.getByTestId('error-fallback-retry-button').count(), 0, name)
    await page.getByRole('tab', { name: 'Collection' }).click()
    await page.getByText('1,200 items').waitFor()
    await page.getByRole('button', { name: 'View Menu' }).click()
    await page.getByRole('menuitem', { name: 'Jazz shelf' }).waitFor()
    await page.unrouteAll({ behavior: 'wait' })
  }

  // Sound replies replace what was stored of the damaged ones.
  await page.reload()
  await page.getByTestId('home-wantlist-item-0').waitFor()
})

test('on a small phone and in landscape, "Sign up" and the whole random card are visible', async () => {
  const page = await app.open('/', { viewport: { width: 320, height: 568 } })
  const assertInSight = async (name: string) => {
    const button = await page.getByRole('button', { name }).last().elementHandle()
    await page.waitForFunction((shown) => {
      const { left, bottom, width } = shown!.getBoundingClientRect()
      return shown!.contains(document.elementFromPoint(left + width / 2, bottom - 2))
    }, button)
  }
  await assertInSight('Sign up')

  await signIn(page, 'collector')
  await page.getByRole('tab', { name: 'Collection' }).click()
  await page.getByText('1,200 items').waitFor()
  const openCard = async () => {
    await page
      .getByRole('button', { name: /menu|more/i })
      .first()
      .click()
    await page.getByText(/random/i).click()
    await assertInSight('View my notes')
    await assertInSight('Close')
  }
  await openCard()
  // An open card would keep its old place, with its close button off screen.
  await page.setViewportSize({ width: 844, height: 390 })
  await page.getByRole('button', { name: 'View my notes' }).waitFor({ state: 'detached' })
  await openCard()
  assert.equal(await page.getByRole('button', { name: 'View release: ' }).count(), 2)
})
