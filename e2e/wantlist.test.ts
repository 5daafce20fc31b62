import assert from 'node:assert/strict'
import { beforeEach, test } from 'node:test'
import { pressDeliberately, scrollTo, shownOnce, text } from './steps.ts'
import { assertAccessible, prepareApp, signIn } from './support.ts'

const app = prepareApp()
beforeEach(() => app.control('reset', {}))

async function openWantlist() {
  const page = await app.open()
  const button = (name: string | RegExp) => page.getByRole('button', { name, exact: true })
  await signIn(page, 'collector')
  await page.getByRole('tab', { name: 'Wantlist' }).click()
  await shownOnce(page, '300 items')
  const choose = async (action: string) => {
    await page.getByTestId('wantlist-card-1-menu-button').click()
    await button(action).click()
    await button(action).waitFor({ state: 'hidden' })
  }
  return { page, button, choose }
}

test('a collector finds their wants, sorted and filtered, and has them without a network too', async () => {
  const { page, button, choose } = await openWantlist()
  await assertAccessible(page)

  await button('Sort by Date Added descending').click()
  await page.getByRole('menuitem', { name: 'Artist' }).click()
  await page.getByRole('menuitem', { name: 'Ascending' }).click()
  await button('Apply').click()
  await page.getByRole('heading', { name: 'A', exact: true }).waitFor()
  await page.getByRole('slider', { name: /^Go to/ }).waitFor()

  await button('Filters').click()
  await button('Year').click()
  await button(/^Show more/i).click()
  await scrollTo(page, text(page, 'Unknown'), 200)
  await text(page, 'Unknown').click()
  await button('Apply Filters').click()
  await shownOnce(page, '3 results')
  await page.getByTestId('wantlist-search-input').fill('zzz')
  await shownOnce(page, 'Sorry, no items in your wantlist match: zzz')
  await button('Filters').click()
  await button('Clear all').click()
  await button('Apply Filters').click()
  await shownOnce(page, '300 items')

  await app.fail({ path: '^/(v3|graphql|vorp)', times: 1000, status: 404 })
  await page.reload()
  await page.getByRole('tab', { name: 'Wantlist' }).click()
  await button('Sort by Artist ascending').waitFor()
  await page.getByTestId('wantlist-card-1').waitFor()
  await page.getByText('Failed to check sync status').waitFor()
  await choose('Move to Collection')
  await page.getByText('Something went wrong').waitFor()
  await shownOnce(page, '300 items')
})

test('entries are moved once, removed, and dropped when their release is gone', async () => {
  const { page, choose } = await openWantlist()

  await app.fail({ operation: 'AddCollectionItem', delay: 3000 })
  await choose('Move to Collection')
  await choose('Move to Collection')
  await shownOnce(page, '299 items')
  await choose('Remove from Wantlist')
  await shownOnce(page, '298 items')

  await app.fail({ operation: 'GetReleaseRecs', status: 422 })
  await page.getByTestId('wantlist-card-1-release').click()
  await shownOnce(page, 'Release no longer exists')
  await shownOnce(page, '297 items')

  await page.getByRole('tab', { name: 'Collection' }).click()
  await shownOnce(page, '1,201 items')
})

test('a move adds one copy, though its reply is lost or its second half fails', async () => {
  const { page, choose } = await openWantlist()
  await choose('Move to Collection')
  await shownOnce(page, '299 items')

  await app.fail({ operation: 'AddCollectionItem', drop: true })
  await choose('Move to Collection')
  await shownOnce(page, '298 items')

  const refusal = { data: { removeReleaseFromWantlist: { success: false } } }
  await app.fail({ operation: 'RemoveReleaseFromWantlist', body: refusal })
  await choose('Move to Collection')
  await page.getByText('Something went wrong').waitFor()
  await choose('Move to Collection')
  await shownOnce(page, '297 items')

  await page.getByRole('tab', { name: 'Collection' }).click()
  await shownOnce(page, '1,203 items')
})

test('a refused note or rating never reads as saved', async () => {
  const { page, button, choose } = await openWantlist()
  const field = page.getByPlaceholder('Enter notes...')
  const stars = (count: number) =>
    page.getByRole('slider', { name: `${count} out of 5 stars selected` }).waitFor()
  const edit = () => button('Actions menu').last().click()
  await choose('View notes')

  await page.getByTestId('star-4').click()
  await stars(4)
  await assertAccessible(page)

  await edit()
  await field.fill('Only poster')
  await field.press('Home')
  for (let letter = 0; letter < 'Only '.length; letter++) await field.press('ArrowRight')
  await field.pressSequentially('with ')
  await app.fail({ method: 'POST', path: '/wants/', status: 422 })
  await button('Save').click()
  await page.getByText('Something went wrong').waitFor()
  assert.equal(await field.inputValue(), 'Only with poster')
  await button('Save').click()
  await field.waitFor({ state: 'hidden' })
  await shownOnce(page, 'Only with poster')

  await app.fail({ method: 'PUT', path: '/rating/', status: 422 })
  await page.getByTestId('star-5').click()
  await page.getByText('Your rating could not be saved').waitFor()
  await stars(4)

  await page.goBack()
  await choose('View notes')
  await shownOnce(page, 'Only with poster')

  // A note that is still on its way shows on the next visit, too.
  await edit()
  await field.fill('Only sealed')
  await app.fail({ method: 'POST', path: '/wants/', delay: 3000 })
  await button('Save').click()
  await page.goBack()
  await field.waitFor({ state: 'hidden' })
  await page.goBack()
  await choose('View notes')
  await shownOnce(page, 'Only sealed')

  await edit()
  await pressDeliberately(button('Clear'))
  await page.getByText('My notes').waitFor({ state: 'hidden' })

  await edit()
  await field.fill('Only refused')
  await app.fail({ method: 'POST', path: '/wants/', status: 422 })
  await button('Save').click()
  await page.getByText('Something went wrong').waitFor()
  await pressDeliberately(button('Clear'))
  await field.waitFor({ state: 'hidden' })
  await edit()
  assert.equal(await field.inputValue(), '')
})

test('the copies for sale keep their rows and their filter through a failed sort', async () => {
  const { page, button } = await openWantlist()
  const listing = page.getByTestId('wanted-listing').first()
  await button('Shop All').click()
  await listing.waitFor()
  await assertAccessible(page)

  await button(/, Filters$/).click()
  await page.getByRole('dialog').getByText('Vinyl', { exact: true }).click()
  await button('Apply Filters').click()
  await shownOnce(page, 'Filters(1)')
  await listing.waitFor()

  await app.fail({ path: 'mywants', status: 404 })
  await button(/Date Listed$/).click()
  await page.getByRole('menuitem', { name: 'Price' }).click()
  await button('Apply').click()
  await shownOnce(page, 'The list could not be refreshed.')
  await listing.waitFor()
  const asked = page.waitForRequest(
    /mywants\?page=1&per_page=20&facet_limit=50&m_format=Vinyl&sort=price&order=desc/,
  )
  await button('Retry').click()
  await asked
  await listing.waitFor()
})

test('a private wantlist is not shared', async () => {
  const { page, button } = await openWantlist()
  await app.fail({
    path: '/users/collector$',
    status: 200,
    body: { username: 'collector', public_wantlist: false },
  })
  await button('Share Wantlist').click()
  await shownOnce(page, 'Wantlist is private')
  await button('Settings').click()
  await page.getByText('Wantlist is private').waitFor({ state: 'hidden' })
  await shownOnce(page, 'Sharing settings')
})
