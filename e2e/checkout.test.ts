import assert from 'node:assert/strict'
import { beforeEach, test } from 'node:test'
import type { BrowserContextOptions, Page } from 'playwright-core'
import {
  button,
  comeBack,
  followLink,
  openCheckout,
  placeReadOrder,
  pressDeliberately,
  scrollTo,
  shown,
  tapQuickly,
  text,
} from './steps.ts'
import { assertAccessible, prepareApp, signIn } from './support.ts'

const app = prepareApp()
beforeEach(() => app.control('reset', {}))

async function openCart(options?: BrowserContextOptions) {
  const page = await app.open('/', options)
  await signIn(page, 'shopper')
  await button(page, /^Cart, /).click()
  await shown(page, 'Looks like this item got away.')
  return page
}

const orderTotal = async (page: Page) =>
  (await text(page, 'Order Total').locator('..').innerText()).replace(/^Order Total\s*/, '')

async function goToPayPal(page: Page) {
  const opened = page.context().waitForEvent('page')
  await pressDeliberately(button(page, 'Pay With PayPal'), 2)
  return opened
}

test('from the cart through a cancelled and an approved payment into the collection', async () => {
  const page = await openCart()
  await assertAccessible(page)
  await openCheckout(page)
  await assertAccessible(page)
  await shown(page, 'Taxes (PST)')
  const total = await orderTotal(page)

  await app.fail({ method: 'POST', path: '/purchases', delay: 300, times: 1 })
  await pressDeliberately(button(page, 'Place order'), 2)
  await shown(page, 'Your order has been placed!')
  await assertAccessible(page)

  // Five seconds after a tap, a browser no longer lets the page open a window.
  await app.fail({ method: 'POST', path: '/create', delay: 6000, times: 1 })
  await (await goToPayPal(page)).getByRole('link', { name: 'Cancel and return' }).click()
  const payPal = await goToPayPal(page)
  await payPal.getByText(`${total} to seller`).waitFor()
  await app.fail({ method: 'POST', path: '/capture', drop: true, times: 1 })
  await button(payPal, 'Pay now').click()
  await shown(page, 'Thank you for your purchase!')
  await assertAccessible(page)
  assert.deepEqual([await app.sent('POST', /purchases$/), await app.sent('POST', /create$/)], [1, 2])
  assert.equal(await text(page, /went wrong/).count(), 0)

  await button(page, 'Remove all from Wantlist').click()
  await pressDeliberately(button(page, 'Remove all'))
  await shown(page, 'Removed items from Wantlist')
  await button(page, 'Add all to Collection').click()
  await pressDeliberately(button(page, 'Save (1 of 2)'))
  await pressDeliberately(button(page, 'Save (2 of 2)'))
  await shown(page, 'Added items to Collection')

  await page.goBack()
  await shown(page, /^Seller has a .* order minimum/)
  await page.goBack()
  await shown(page, 'Search Vellomi')
  assert.equal(await button(page, 'Place order').count(), 0)
})

test('a new address brings new prices, and a payment whose return starts the app is captured, whatever page is in front', async () => {
  const page = await openCart()
  await openCheckout(page)
  await button(page, 'Change address').click()
  // The regions come late and push the countries down.
  await button(page, /^Region/).waitFor()
  await button(page, /Country/).click()
  await pressDeliberately(page.getByText('Germany').filter({ visible: true }))
  await page.getByRole('checkbox').click()
  await button(page, 'Save address').click()
  await button(page, /Standard/).waitFor()
  assert.equal(await text(page, /^Taxes/).count(), 0)
  const standard = await orderTotal(page)
  await button(page, /Tracked parcel/).click()
  const total = await orderTotal(page)
  assert.notEqual(total, standard)

  await placeReadOrder(page)
  const payPal = await goToPayPal(page)
  await payPal.getByText(`${total} to seller`).waitFor()
  await page.close()
  await app.fail({ path: '/capture', delay: 2000, times: 1 })
  await button(payPal, 'Pay now').click()
  await shown(payPal, /^Please hold/)
  await button(payPal, 'Cancel').click()
  await shown(payPal, 'Search Vellomi')
  await shown(payPal, 'Thank you for your purchase!')
  assert.equal(await app.sent('POST', /capture$/), 1)
  await button(payPal, 'Cart, 6 items').click()
  await shown(payPal, 'Proceed to checkout')
  await payPal.getByTestId('header-back-btn').filter({ visible: true }).click()
  await shown(payPal, 'Search Vellomi')
})

test('the cart loads further pages, removes once, also for another phone, and tells a failure from an empty cart', async () => {
  const [page, other] = await Promise.all([app.open(), app.open()])
  await Promise.all([signIn(page, 'shopper'), signIn(other, 'shopper')])
  await button(other, 'Cart, 8 items').waitFor()
  // The orders are not shown before the warning, which would push them down.
  await app.fail({ path: '/modified-cart', delay: 1500, times: 1 })
  await button(page, /^Cart, /).click()
  await page.getByTestId('cart-item-0').waitFor()
  assert.ok(await text(page, 'Looks like this item got away.').isVisible())
  await button(page, 'Show 2 more').click()
  await button(page, 'Close').click()
  await app.fail(
    { method: 'DELETE', path: '/cart/item', delay: 300, times: 1 },
    { path: '/cart/pages', status: 400, times: 1 },
  )
  await pressDeliberately(page.getByTestId('cart-item-0-item-0-remove-button'), 2)
  await button(page, 'Retry').click()
  await page.getByTestId('cart-item-0').getByText('Items (1)').waitFor()
  assert.equal(await app.sent('DELETE', /cart\/item/), 1)
  await comeBack(other)
  await button(other, 'Cart, 7 items').waitFor()
  for (let place = 1; place < 7; place++)
    await page.getByTestId(`cart-item-${place}-checkout-button`).scrollIntoViewIfNeeded()
})

test('a hurried finger removes one record, and does not place the order on the way back from the terms', async () => {
  const page = await openCart({ hasTouch: true })
  await tapQuickly(page, page.getByTestId('cart-item-0-item-0-remove-button'), 4)
  await page.getByTestId('cart-item-0').getByText('Items (1)').waitFor()

  await openCheckout(page)
  // For how long a slow phone is busy rendering after the first tap.
  for (const drawingTime of [0, 900]) {
    await text(page, 'Seller’s Terms').click()
    await page.evaluate((time) => {
      const draw = () => {
        for (const start = performance.now(); performance.now() < start + time;);
      }
      document.addEventListener('click', () => setTimeout(draw), { capture: true, once: true })
    }, drawingTime)
    await tapQuickly(page, button(page, 'Return To Cart'), 3, 45)
    // This is the button that the second tap hits.
    await button(page, 'Place order').click({ trial: true })
  }
  assert.deepEqual([await app.sent('DELETE', /cart\/item/), await app.sent('POST', /purchases$/)], [1, 0])
})

test('a buyer without an address is led to the form, and a lost reply makes no second order', async () => {
  const page = await app.open()
  await signIn(page, 'shopper')
  const nameless = { name: '', address1: 'Ring 1', city: 'Leipzig', postal_code: '04109', country: 'Germany' }
  await app.fail({ method: 'GET', path: '/buyer/address', status: 200, body: nameless, times: 4 })
  await button(page, /^Cart, /).click()
  await shown(page, 'Set up your shipping information')
  await openCheckout(page)
  await pressDeliberately(button(page, 'Place order'))
  await button(page, 'Setup').click()
  await page.getByRole('textbox', { name: 'Name', exact: true }).fill('Maya')
  await page.getByRole('checkbox').click()
  await button(page, 'Save address').click()
  await button(page, 'Change address').waitFor()

  // The cart was priced for Canada, which the service held as the address until now.
  await placeReadOrder(page)
  await shown(page, /^Your order was not placed because it has changed/)
  await button(page, /Standard/).waitFor()
  await app.fail({ method: 'POST', path: '/purchases', drop: true })
  await placeReadOrder(page)
  await shown(page, 'Your order has been placed!')
  await button(page, 'Back').click()
  await shown(page, 'Proceed to checkout')
  assert.equal(await button(page, 'Place order').count(), 0)
  assert.equal(await app.sent('POST', /purchases$/), 1)
  assert.equal(await text(page, /went wrong/).count(), 0)
})

test('an order that nobody could confirm does not keep another copy of its seller from being bought', async () => {
  const page = await openCart()
  await openCheckout(page)
  await app.fail({ method: 'POST', path: '/purchases', delay: 1000, drop: true, times: 1 })
  const sent = page.waitForRequest(/purchases$/)
  await pressDeliberately(button(page, 'Place order'))
  await sent
  await app.fail({ method: 'GET', path: '/purchases', status: 400, times: 1 })
  await shown(page, /^Your order has not been confirmed yet/)
  await button(page, 'Cancel').click()

  await followLink(page, '/sell/cart?add=3007734')
  await page.getByTestId('cart-item-0').getByText('La Nuit sans sommeil').waitFor()
  await openCheckout(page)
  await pressDeliberately(button(page, 'Place order'))
  await shown(page, 'Your order has been placed!')
  assert.equal(await app.sent('POST', /purchases$/), 2)
})

test('a buyer who leaves during the capture still gets the confirmation, and a repeated link leaves it alone', async () => {
  const page = await openCart()
  await openCheckout(page)
  await pressDeliberately(button(page, 'Place order'))
  const created = page.waitForRequest(/payment\/.*\/create/)
  const payPal = await goToPayPal(page)
  const link = new URL((await created).postDataJSON().return_url).searchParams.get('link')
  let release = () => {}
  const held = new Promise<void>((resolve) => (release = resolve))
  await page.route(/capture$/, (route) => held.then(() => route.continue()))
  await button(payPal, 'Pay now').click()
  await shown(page, /^Please hold/)
  await page.goBack()
  await shown(page, 'Proceed to checkout')
  release()
  await shown(page, 'Thank you for your purchase!')

  const reads = await app.sent('GET', /purchases\/[^/]+$/)
  await page.evaluate((link) => window.postMessage({ link }), link)
  await button(page, 'Remove all from Wantlist').click()
  await button(page, 'Remove all').waitFor()
  assert.deepEqual(
    [await app.sent('POST', /capture$/), await app.sent('GET', /purchases\/[^/]+$/)],
    [1, reads],
  )
})

test('two orders that are approved shortly after one another are both paid and confirmed', async () => {
  const page = await openCart()
  const approvals: Page[] = []
  // The order that is further down comes first, so that the position of the other one stays the same.
  for (const place of [3, 0]) {
    // The cart keeps its scroll position, and does not render while PayPal's page covers it.
    await page.bringToFront()
    const checkout = page.getByTestId(`cart-item-${place}-checkout-button`)
    await scrollTo(page, checkout, place ? 500 : -500)
    await checkout.click()
    await shown(page, /^Delivery in/)
    await pressDeliberately(button(page, 'Place order'))
    const payPal = await goToPayPal(page)
    await button(payPal, 'Pay now').waitFor()
    approvals.push(payPal)
    await page.goBack()
    await shown(page, 'Proceed to checkout')
  }
  await app.fail({ path: '/capture', delay: 1000, times: 2 })
  for (const payPal of approvals) {
    await button(payPal, 'Pay now').click()
    await shown(page, /^Please hold/)
  }
  for (const seller of [/^seller/, /^runout_rita/]) {
    await shown(page, 'Thank you for your purchase!')
    await shown(page, seller)
    await button(page, 'Back').click()
  }
  await shown(page, 'Search Vellomi')
})

test('a slow order neither joins nor replaces that of another seller', async () => {
  const page = await openCart()
  await openCheckout(page)
  let release = () => {}
  const held = new Promise<void>((resolve) => (release = resolve))
  await page.route(/purchases$/, (route) => held.then(() => route.continue()), { times: 1 })
  const sent = page.waitForRequest(/purchases$/)
  await pressDeliberately(button(page, 'Place order'))
  await sent
  await button(page, 'Cancel').click()
  await openCheckout(page)
  assert.equal(await button(page, 'Place order').getAttribute('aria-busy'), 'true')
  await button(page, 'Cancel').click()

  await page.getByTestId('cart-item-2-checkout-button').click()
  await shown(page, /^Delivery in/)
  await pressDeliberately(button(page, 'Place order'))
  await shown(page, 'Your order has been placed!')
  const total = await orderTotal(page)
  release()
  await text(page, 'Order Total').filter({ hasNotText: total }).waitFor()
  await page.waitForFunction((total) => !document.body.innerText.includes(total), total)
  await page.goBack()
  await shown(page, total)
})
