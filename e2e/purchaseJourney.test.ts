import { test } from 'node:test'
import type { Page } from 'playwright-core'
import {
  applyChoice,
  button,
  openCheckout,
  openTab,
  payOrder,
  pressDeliberately,
  rate,
  search,
  sheetGone,
  shown,
  writeToBuyer,
} from './steps.ts'
import { prepareApp, signIn } from './support.ts'

const app = prepareApp()

/** The only release of this title. `seller` has a copy for sale, and `collector` neither has nor wants it. */
const TITLE = 'Le Dernier Tram des Lilas'
const MESSAGE = 'Packed in a stiff mailer, it leaves today.'

const back = (page: Page) => button(page, 'Back').click()
const rowWith = (page: Page, testId: string | RegExp, hasText: string) =>
  page.getByTestId(testId).filter({ hasText, visible: true }).first()

const inbox = (page: Page) => button(page, /^\d+ Unread Messages?$/)

async function tabHolds(page: Page, tab: string, count: number) {
  await openTab(page, tab)
  await shown(page, `${count.toLocaleString('en-US')} items`)
}

test('a record is found, wanted, bought, shipped and collected, and all screens agree without a restart', async () => {
  const [buyer, seller] = await Promise.all([app.open(), app.open()])
  await Promise.all([signIn(buyer, 'collector'), signIn(seller, 'seller')])
  await tabHolds(buyer, 'Collection', 1200)
  await tabHolds(buyer, 'Wantlist', 300)
  await openTab(buyer, 'Explore')
  const unread = parseInt((await inbox(buyer).getAttribute('aria-label')) ?? '')
  const cart = (await button(buyer, /^Cart, /).getAttribute('aria-label')) ?? ''

  await search(buyer, TITLE)
  await buyer.getByRole('menuitem', { name: 'Versions' }).click()
  await button(buyer, new RegExp(`^Release: ${TITLE}`)).click()
  await button(buyer, 'Add to wantlist').click()
  await tabHolds(buyer, 'Wantlist', 301)
  await openTab(buyer, 'Explore')

  await button(buyer, 'Shop for this version').click()
  const copy = buyer.getByTestId('copy-for-sale').filter({ has: button(buyer, /^seller\b/) })
  await button(copy, /^Media:/).click()
  await button(buyer, 'Add to Cart').click()
  await rowWith(buyer, 'cart-item-0', TITLE).waitFor()
  await openCheckout(buyer)
  await pressDeliberately(button(buyer, 'Place order'))
  await payOrder(buyer)
  await back(buyer)
  await button(buyer, cart).waitFor()
  await rowWith(buyer, 'home-wantlist-item-0', TITLE).waitFor()

  await button(seller, 'Orders').click()
  await seller.getByTestId('order-card').first().click()
  await shown(seller, TITLE)
  await shown(seller, 'Payment Received')
  await writeToBuyer(seller, MESSAGE)
  await applyChoice(seller, 'Update status', 'Shipped')
  await seller.getByRole('heading', { name: 'Shipped' }).waitFor()

  await inbox(buyer).click()
  await rowWith(buyer, 'message-item', 'new message').click()
  for (const words of ['Your order has been shipped and is on its way!', MESSAGE]) await shown(buyer, words)
  await pressDeliberately(await rate(buyer, 'Well packed'))
  await shown(buyer, 'Buyer feedback sent to seller')
  await sheetGone(buyer)
  await button(buyer, 'Add to Collection').click()
  await button(buyer, /^Save/).click()
  await shown(buyer, 'Added item to Collection')
  await button(buyer, 'Remove from Wantlist').click()
  await pressDeliberately(button(buyer, 'Remove'))
  await shown(buyer, 'Removed item from Wantlist')
  await sheetGone(buyer)
  await back(buyer)
  await back(buyer)

  // Of the three notices, that of the order and that of its shipping are still unread.
  const badgesAgree = async () => {
    for (const badge of [cart, `${unread + 2} Unread Messages`]) await button(buyer, badge).waitFor()
  }
  await badgesAgree()
  await button(buyer, new RegExp(`^${TITLE} \\(`)).waitFor()
  await rowWith(buyer, 'home-collection-item-0', TITLE).waitFor()
  await rowWith(buyer, 'home-wantlist-item-0', TITLE).waitFor({ state: 'detached' })
  await tabHolds(buyer, 'Wantlist', 300)
  await tabHolds(buyer, 'Collection', 1201)
  await rowWith(buyer, /^collection-release-card-/, TITLE).waitFor()
  await badgesAgree()
})
