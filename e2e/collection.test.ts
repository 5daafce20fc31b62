import assert from 'node:assert/strict'
import { test } from 'node:test'
import { pressDeliberately } from './steps.ts'
import { assertAccessible, signIn, prepareApp } from './support.ts'

const app = prepareApp()

test('a collector finds their records, sorted and filtered, and has them without a network too', async () => {
  const page = await app.open()
  const button = (name: string | RegExp) => page.getByRole('button', { name, exact: true })
  const items = (text: string | RegExp) => page.getByText(text).waitFor()
  const firstCard = page.getByTestId(/^collection-release-card-\d+$/).first()

  await signIn(page, 'collector')
  await page.getByRole('tab', { name: 'Collection' }).click()
  await items('1,200 items')
  await assertAccessible(page)

  // The list stays where it was while another tab is in front.
  await page.getByTestId('collection-list').evaluate((list) => (list.scrollTop = 20_000))
  await page.getByTestId('collection-release-card-155').waitFor()
  await page.getByRole('tab', { name: 'Explore' }).click()
  await page.getByRole('tab', { name: 'Collection' }).click()
  await page.waitForTimeout(1000)
  assert.equal(await page.getByTestId('collection-list').evaluate((list) => list.scrollTop), 20_000)

  await button('Sort by Date Added descending').click()
  await page.getByRole('menuitem', { name: 'Artist' }).click()
  await page.getByRole('menuitem', { name: 'Ascending' }).click()
  await button('Apply').click()
  await page.getByRole('heading', { name: '#' }).waitFor()

  await button('Filters').click()
  await page.getByText('Cassette', { exact: true }).last().click()
  await assertAccessible(page)
  await button('Apply Filters').click()
  await items('77 results')
  await page.getByTestId('collection-search-input').fill('zzz')
  await items('Sorry, no items in your collection match: zzz')
  await button('Cancel').click()
  await items('77 results')

  // With a filter applied, the sheet still begins with its first heading.
  await button('Filters').click()
  const scrolled = await button('Format').evaluate((heading) => {
    for (let node: Element | null = heading; node; node = node.parentElement)
      if (node.scrollTop > 0) return node.scrollTop
    return 0
  })
  assert.equal(scrolled, 0)
  await button('Close').click()

  for (const [view, columns] of [
    ['Large Covers', 2],
    ['Small Covers', 3],
    ['List', 1],
  ] as const) {
    await button('Filters').click()
    await button(view).click()
    await button('Apply Filters').click()
    await page.getByRole('dialog').waitFor({ state: 'detached' })
    assert.equal(Math.round(390 / (await firstCard.boundingBox())!.width), columns)
  }

  await app.fail({ path: '^/(v3|graphql|vorp)', times: 1000, status: 404 })
  await page.reload()
  await page.getByRole('tab', { name: 'Collection' }).click()
  await items('1,200 items')
  await button('Sort by Artist ascending').waitFor()
  await page.getByText('Failed to check sync status').waitFor()
  for (const [folder, shown] of [
    ['Jazz shelf', 'Jazz shelf (171)'],
    ['All', '1,200 items'],
  ] as const) {
    await button('View Menu').click()
    await page.getByRole('menuitem', { name: folder }).click()
    await button('Apply').click()
    await items(shown)
  }

  const record = await firstCard.innerText()
  await firstCard.getByTestId('collection-release-menu').click()
  await button('Remove Item').click()
  await pressDeliberately(button('Remove'))
  await page.getByText(/^This may have been saved/).waitFor()
  assert.equal(await firstCard.innerText(), record)

  await app.control('reset', {})
  await button('Retry').click()
  await page.getByText('Failed to check sync status').waitFor({ state: 'hidden' })
  await firstCard.getByTestId('collection-release-menu').click()
  await button('Remove Item').click()
  await pressDeliberately(button('Remove'))
  await page.getByText('Removed item from Collection').waitFor()
  await items('1,199 items')
})

test('lists that were never opened are there when the network goes', async () => {
  const page = await app.open()
  const fetched = ['LazyUserCollection', 'CollectionDetails', 'LazyUserWantlist'].map((code) =>
    page.waitForEvent('requestfinished', (request) => request.url().includes(code)),
  )
  await signIn(page, 'collector')
  await Promise.all(fetched)

  await page.context().setOffline(true)
  await page.getByRole('tab', { name: 'Wantlist' }).click()
  await page.getByTestId('wantlist-card-1').waitFor()
  await page.getByRole('tab', { name: 'Collection' }).click()
  await page.getByTestId('collection-release-menu').first().click()
  await page.getByRole('button', { name: 'View Details' }).click()
  await page.getByText('In my Collection', { exact: true }).waitFor()
})
