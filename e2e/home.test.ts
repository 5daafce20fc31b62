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

  // All that is drawn now was stored.
  await app.fail({ path: '^/(v3|graphql|vorp)', times: 1000, status: 404 })
  await page.reload()
  await page.getByText('Member Since').waitFor()
  assert.equal(await newest.innerText(), album)
  assert.equal(await spotlights.count(), 2)

  await page.getByTestId('home-collection-see-all-button').click()
  await page.getByRole('tab', { name: 'Collection', selected: true }).waitFor()
})
