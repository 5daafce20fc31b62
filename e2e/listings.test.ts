import assert from 'node:assert/strict'
import { beforeEach, test } from 'node:test'
import type { Page } from 'playwright-core'
import { firstButton as button, openCheckout, openTab, pressDeliberately, sheetGone, shown } from './steps.ts'
import { assertAccessible, prepareApp, signIn } from './support.ts'

const app = prepareApp()
beforeEach(() => app.control('reset', {}))

async function open(path: string, username = 'collector') {
  const page = await app.open(path)
  await signIn(page, username)
  return page
}

async function choose(page: Page, name: string | RegExp) {
  await page.getByRole('menuitem', { name }).click()
  await button(page, /^Apply/).click()
  await sheetGone(page)
}

test('copies are filtered and sorted; a refused offer keeps its text, and offer and cart are sent once', async () => {
  const page = await open('/sell/list?master_id=370632')
  await shown(page, /^\d+ items for sale$/)
  await assertAccessible(page)
  await button(page, 'Filters').click()
  await button(page, /^Allows Offers/).click()
  await choose(page, /^Yes/)
  await shown(page, '1 applied')
  await button(page, /^Sort by/).click()
  await choose(page, 'Price')
  await button(page, /or best offer/).click()

  await button(page, 'Make an Offer').click()
  await page.getByRole('textbox', { name: 'Offer price' }).fill('1,50')
  await page.getByRole('textbox', { name: 'Note for the seller' }).fill('For my father')
  await assertAccessible(page)
  const refusal = { status: 422, body: { message: 'Not today.' }, delay: 500 }
  await app.fail({ method: 'POST', path: '/offers', ...refusal, times: 1 })
  await pressDeliberately(button(page, 'Submit offer'))
  await button(page, 'Cancel').click()
  await shown(page, 'Not today.')
  await sheetGone(page)
  await button(page, 'Make an Offer').click()
  await app.fail({ method: 'POST', path: '/offers', delay: 300, times: 1 })
  const offer = page.waitForRequest(/offers\/seller/)
  await pressDeliberately(button(page, 'Submit offer'), 2)
  assert.partialDeepStrictEqual((await offer).postDataJSON(), {
    offer_price: 1.5,
    note_to_seller: 'For my father',
  })
  await shown(page, /^Message sent to/)
  await sheetGone(page)
  assert.ok(await button(page, 'Offer submitted').isDisabled())
  assert.equal(await app.sent('POST', /\/offers\/seller$/), 2)

  const question = page.getByRole('textbox', { name: 'Message' })
  await app.fail({ method: 'POST', path: '/messages', status: 422, delay: 500, times: 1 })
  const refused = page.waitForEvent('dialog')
  await button(page, 'Contact seller about this item').click()
  await question.fill('Is its cover clean?')
  await pressDeliberately(button(page, 'Send'))
  await button(page, 'Cancel').click()
  await (await refused).accept()
  await sheetGone(page)
  await button(page, 'Contact seller about this item').click()
  assert.equal(await question.inputValue(), 'Is its cover clean?')
  // A message that is being sent is still shown, and disappears once it has arrived.
  await app.fail({ method: 'POST', path: '/messages', delay: 5000, times: 1 })
  await pressDeliberately(button(page, 'Send'))
  await button(page, 'Cancel').click()
  await sheetGone(page)
  await button(page, 'Contact seller about this item').click()
  assert.equal(await question.inputValue(), 'Is its cover clean?')
  assert.equal(await question.isEditable(), false)
  await sheetGone(page)
  await button(page, 'Contact seller about this item').click()
  assert.match(await question.inputValue(), /^Hello/)
  await pressDeliberately(button(page, 'Cancel'))
  await sheetGone(page)
  assert.equal(await app.sent('POST', /\/messages$/), 2)
  await assertAccessible(page)

  await app.fail({ method: 'POST', path: '/cart/item', delay: 300, times: 1 })
  await button(page, 'Add to Cart').dblclick()
  await page.getByTestId('cart-item-0-item-0-remove-button').waitFor()
  await button(page, 'Back').click()
  await button(page, 'View in Cart').waitFor()
  assert.equal(await app.sent('POST', /\/cart\/item$/), 1)
})

test('a storefront leads to a copy that does not ship here and to its terms; failed loads say so', async () => {
  const page = await open('/seller/alpine_vinyl')
  await shown(page, '6 items for sale')
  await shown(page, 'Past Week')
  await assertAccessible(page)
  await page.getByRole('searchbox', { name: 'Search Inventory' }).fill('half a verse')
  await shown(page, '1 item for sale')
  const firstRow = page.getByTestId(/^inventory-release-item-/).first()

  await app.fail({ path: '/marketplace/listings/', status: 404, times: 1 })
  await firstRow.click()
  // This copy is gone, so the list loads again.
  const readAgain = page.waitForRequest(/\/inventory\?/)
  await button(page, 'Go Back').click()
  await Promise.all([readAgain, sheetGone(page)])
  await app.fail(
    { path: '/marketplace/listings/', status: 422, times: 1 },
    { path: '/policies', status: 422, times: 1 },
  )
  await firstRow.click()
  await button(page, 'Retry').click()
  await shown(page, 'This item does not ship to your country.')
  assert.equal(await button(page, 'Add to Cart').count(), 0)

  await button(page, 'View Shipping & Seller Terms').click()
  await button(page, 'Retry').click()
  await button(page, 'Show More').click()
  await shown(page, 'Slovenia')
  await assertAccessible(page)
  await page.getByRole('tab', { name: 'Seller Terms' }).click()
  await shown(page, /^Payment within 4 days/)
  await button(page, 'Back').click()

  await button(page, 'See all copies for sale').click()
  await button(page, 'see more').click()
  await button(page, 'see less').waitFor()
  await button(page, 'Report item').waitFor()
})

test('the sales history leads to the copies, where a suspended buyer is told why the cart refuses', async () => {
  const page = await open('/release/2657798', 'suspended')
  await button(page, /^Sales range/).click()
  await shown(page, /^Ordered \w+ \d\d, \d{4}$/)
  await assertAccessible(page)
  await button(page, 'Shop this version').click()
  await shown(page, 'Shop all releases')
  await button(page, /^Media:.* total/).click()
  await button(page, 'Add to Cart').click()
  await button(page, 'View Suspension Guide').waitFor()
})

test('after a move, a copy that was not shipped to the old address can be bought at once', async () => {
  const page = await open('/release/2657798')
  await button(page, 'Shop for this version').click()
  const copy = page.getByTestId('copy-for-sale').filter({ has: button(page, /^alpine_vinyl\b/) })
  await copy.getByText('This item does not ship to your country.').waitFor()

  await openTab(page, 'Profile')
  for (const name of ['Settings', /^Buying /, 'Shipping info', 'Edit', /^Country/])
    await button(page, name).click()
  await button(page, 'Austria').click()
  await page.getByRole('checkbox').click()
  await pressDeliberately(button(page, 'Save address'))
  await shown(page, 'Shipping details saved!')
  await openTab(page, 'Explore')
  await button(copy, /^Media:/).click()
  await button(page, 'Add to Cart').waitFor()
})

test('a label and its seller no longer offer what the user has just bought there', async () => {
  const page = await open('/label/16652')
  await button(page, /^seller\b/).click()
  const copy = page.getByText(/When the Tape Sleeps/).filter({ visible: true })
  await copy.click()
  await button(page, 'Add to Cart').click()
  await openCheckout(page)
  await pressDeliberately(button(page, 'Place order'))
  await shown(page, 'Your order has been placed!')

  for (const name of ['Back', 'Back', 'Go Back']) await button(page, name).click()
  await shown(page, 'For sale')
  await copy.waitFor({ state: 'hidden' })
  await button(page, 'Back').click()
  await shown(page, 'Latest for sale in Marketplace')
  await copy.waitFor({ state: 'hidden' })
})
