import assert from 'node:assert/strict'
import { test } from 'node:test'
import type { Page } from 'playwright-core'
import { button, pressDeliberately, shown } from './steps.ts'
import { assertAccessible, prepareApp, signIn } from './support.ts'

const app = prepareApp()

async function openHub(tab: string) {
  const page = await app.open()
  await signIn(page, 'seller')
  await button(page, tab).click()
  return page
}

async function filter(page: Page, status: string) {
  await button(page, 'Filters').click()
  await page.getByRole('menuitem', { name: status }).click()
  await button(page, 'Apply').click()
}

test('a seller edits and removes a listing; a refused edit keeps what was typed', async () => {
  const page = await openHub('Inventory')
  const cards = page.getByTestId('inventory-card')
  await cards.first().waitFor()
  await assertAccessible(page)

  await app.fail({ path: '/inventory', status: 400, times: 1 })
  await filter(page, 'Draft')
  await button(page, 'Retry').click()
  await cards.filter({ hasText: 'Not graded yet.' }).click()
  await shown(page, 'Has audio')
  await assertAccessible(page)

  const price = page.getByRole('textbox', { name: 'Pricing' })
  await button(page, 'Update status').click()
  await price.fill('712,50')
  await page.getByRole('textbox', { name: 'Listing notes' }).fill('')
  await assertAccessible(page)
  await app.fail({ method: 'POST', path: '/listings/', status: 422, times: 1 })
  await button(page, 'Save').click()
  await shown(page, 'Could not edit listing')
  await button(page, 'Update status').click()
  assert.equal(await price.inputValue(), '712,50')
  await button(page, 'Save').click()
  await shown(page, 'Listing updated')
  await shown(page, 'Has audio')

  await page.getByTestId('header-back-btn').filter({ visible: true }).click()
  const edited = cards.filter({ hasText: '712.50' })
  assert.doesNotMatch(await edited.innerText(), /Not graded yet|Mint/)

  await edited.click()
  await button(page, 'Delete').click()
  await app.fail({ method: 'DELETE', path: '/listings/', delay: 300, times: 1 })
  await pressDeliberately(button(page.getByRole('dialog'), 'Delete'), 2)
  await shown(page, 'Removed listing from Inventory')
  await button(page, 'Filters').waitFor()
  assert.equal(await edited.count(), 0)
  assert.equal(await app.sent('DELETE', /listings/), 1)
})

test('a seller accepts and declines offers; a refused answer says so', async () => {
  const page = await openHub('Orders')
  await page.getByRole('tab', { name: 'Offers' }).click()
  await page.getByTestId('seller-offer-card').first().waitFor()
  await filter(page, 'Pending')
  await shown(page, '3 items')
  await page.getByRole('dialog').waitFor({ state: 'detached' })
  await assertAccessible(page)
  await page.getByTestId('seller-offer-card').first().click()
  await shown(page, 'Ships to:')
  await assertAccessible(page)

  const answer = async (name: string) => {
    await page.getByRole('alertdialog').waitFor({ state: 'detached' })
    await button(page, name).press('Enter')
    const confirm = button(page.getByRole('alertdialog'), name)
    // A second Enter that follows too quickly is ignored.
    await confirm.and(page.locator(':focus')).press('Enter')
    await pressDeliberately(confirm)
  }
  await app.fail({ method: 'PUT', path: '/accept', status: 422, times: 1 })
  await answer('Accept')
  await shown(page, 'Something went wrong')
  // The offer is binding, though the reply is lost and the repeat is refused.
  await app.fail({ method: 'PUT', path: '/accept', drop: true, times: 1 })
  await answer('Accept')
  await shown(page, 'Offer accepted')
  await shown(page, '2 items')

  await page.getByTestId('seller-offer-card').first().click()
  await answer('Decline')
  await shown(page, 'Offer declined')
  await shown(page, '1 item')
  assert.equal(await app.sent('PUT', /decline$/), 1)

  // Without its listing, an offer can't be answered.
  await page.getByTestId('seller-offer-card').first().click()
  await button(page, 'Accept').waitFor()
  await button(page, /Released:/).click()
  await button(page, 'Delete').click()
  await pressDeliberately(button(page.getByRole('dialog'), 'Delete'))
  await shown(page, 'Offer details')
  await shown(page, 'Declined')
  assert.equal(await button(page, 'Accept').count(), 0)
})

test('a buyer follows the offers made, and opens a past one', async () => {
  const page = await app.open()
  await signIn(page, 'collector')
  await page.getByRole('tab', { name: 'Profile' }).click()
  await page.getByText(/^My offers$/i).click()
  const offer = page.getByTestId('offer-made-release').first()
  await offer.waitFor()
  await assertAccessible(page)
  await page.getByRole('tab', { name: 'Past' }).click()
  await button(page, 'Declined').click()
  await page
    .getByRole('group', { name: /, Declined$/ })
    .first()
    .waitFor()
  await offer.click()
  await shown(page, 'Offered price')
  await shown(page, 'Declined')
  await assertAccessible(page)
})
