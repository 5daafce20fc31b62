import assert from 'node:assert/strict'
import { test } from 'node:test'
import type { Page } from 'playwright-core'
import {
  applyChoice,
  button,
  leaveBy,
  payOrder,
  pressDeliberately,
  rate,
  sheetGone,
  shown,
  writeToBuyer,
} from './steps.ts'
import { assertAccessible, prepareApp, signIn } from './support.ts'

const app = prepareApp()

/** The sale that has waited longest for its payment. */
async function openOldestInvoice(page: Page, card: string) {
  await applyChoice(page, /^Filters/, 'Invoice sent')
  await applyChoice(page, /^Sort by/, 'Ascending')
  await shown(page, '+ 2 more')
  await assertAccessible(page)
  await page.getByTestId(card).first().click()
}

test('one sale, from the side of its buyer and of its seller', async () => {
  const [buyer, seller] = await Promise.all([app.open(), app.open('/sell/orders')])
  await Promise.all([signIn(buyer, 'collector'), signIn(seller, 'seller')])
  await button(buyer, /^Purchases/).click()
  await Promise.all([openOldestInvoice(buyer, 'purchase-card'), openOldestInvoice(seller, 'order-card')])
  for (const text of ['Ready for Payment!', 'Sales tax', 'County tax']) await shown(buyer, text)
  await assertAccessible(buyer)

  const message = buyer.getByRole('textbox', { name: 'Send seller a message' })
  await message.fill('Can it go <b>cheaper</b>?')
  await app.fail({ method: 'POST', path: '/timeline', status: 422, body: { message: 'Not now.' }, times: 1 })
  await pressDeliberately(button(buyer, 'Send Message'))
  await shown(buyer, 'Not now.')
  assert.equal(await message.inputValue(), 'Can it go <b>cheaper</b>?')
  await app.fail({ method: 'POST', path: '/timeline', delay: 500, times: 1 })
  await pressDeliberately(button(buyer, 'Send Message'), 2)
  await shown(buyer, 'Comment Added')
  assert.equal(await app.sent('POST', /\/timeline/), 2)

  await button(seller, 'Set shipping').click()
  await seller.getByRole('textbox', { name: 'Shipping price (€)' }).pressSequentially('12,50')
  await pressDeliberately(button(seller, 'Apply'))
  await sheetGone(seller)
  for (const text of ['+ €12.50 shipping', 'Can it go <b>cheaper</b>?']) await shown(seller, text)
  await applyChoice(seller, 'Update status', 'Payment Received')
  await writeToBuyer(seller, 'It leaves tomorrow.')
  await pressDeliberately(await rate(seller, 'Paid at once'))
  await shown(seller, 'Feedback sent to collector')
  await sheetGone(seller)
  await assertAccessible(seller)

  // The buyer's page loads anew on the way back from the form.
  await button(buyer, 'Add all to Collection').click()
  for (let item = 1; item <= 6; item++)
    await pressDeliberately(button(buyer, new RegExp(`^Save\\D+${item}\\D+6`)))
  for (const text of ['Added items to Collection', 'Payment Received', 'It leaves tomorrow.'])
    await shown(buyer, text)
  await button(buyer, 'Add all to Collection').waitFor({ state: 'detached' })

  const send = await rate(buyer, 'Six fine records')
  await app.fail({ method: 'POST', path: '/feedback', status: 500, times: 1 })
  await pressDeliberately(send)
  await shown(buyer, 'Failed to submit review.')
  await pressDeliberately(send)
  await shown(buyer, 'Buyer feedback sent to seller')
  await button(buyer, 'Remove all from Wantlist').click()
  await pressDeliberately(button(buyer, 'Remove all'))
  await shown(buyer, 'Removed items from Wantlist')

  await button(buyer, /^seller \(/).click()
  await button(buyer, /Seller rating/i).click()
  await shown(buyer, 'Six fine records')
  await button(buyer, 'Filter').click()
  await buyer.getByRole('checkbox', { name: 'Negative' }).click()
  await assertAccessible(buyer)
  await button(buyer, 'Apply 1 filter').click()
  await shown(buyer, '1 rating')
})

test('a buyer reports a seller who does not respond', async () => {
  const page = await app.open()
  await signIn(page, 'collector')
  await button(page, /^Purchases/).click()
  await applyChoice(page, 'Filters', 'In progress')
  await page.getByTestId('purchase-card').first().click()
  await button(page, 'Seller not responding?').click()
  await pressDeliberately(button(page, 'Report'))
  await shown(page, 'Seller Suspension Pending')
})

test('a purchase is paid from its page, and the seller refunds it on the web site', async () => {
  await app.control('reset', {})
  const [buyer, seller] = await Promise.all([app.open(), app.open('/sell/orders')])
  await Promise.all([signIn(buyer, 'collector'), signIn(seller, 'seller')])

  await button(buyer, /^Purchases/).click()
  await openOldestInvoice(buyer, 'purchase-card')
  await pressDeliberately(button(buyer, 'Pay With PayPal'))
  await payOrder(buyer)
  await buyer.goBack()
  await shown(buyer, 'Purchase Details')
  await buyer.goBack()
  // The list asks for unpaid purchases, and this one is paid.
  await buyer.getByText('+ 2 more').waitFor({ state: 'detached' })
  await buyer.getByTestId('purchase-card').first().waitFor()

  await applyChoice(seller, /^Filters/, 'Payment received')
  await shown(seller, '+ 2 more')
  await seller.getByTestId('order-card').first().click()
  await button(seller, 'Update status').click()
  await seller.getByRole('menuitem', { name: 'Paid Order Cancel and Refund' }).click()
  await button(await leaveBy(seller, 'Apply'), /^Cancel the order and refund/).click()
  await sheetGone(seller)
  await seller.getByRole('heading', { name: 'Refund Sent' }).waitFor()
})
