import assert from 'node:assert/strict'
import type { Locator, Page } from 'playwright-core'

type Words = string | RegExp

export const button = (within: Page | Locator, name: Words) =>
  within.getByRole('button', { name, exact: true })

/** For pages that show a button more than once. */
export const firstButton = (within: Page | Locator, name: Words) => button(within, name).first()

/** Exactly these words, on the screen in front. */
export const text = (page: Page, words: Words) =>
  page.getByText(words, { exact: true }).filter({ visible: true })

export const shown = (page: Page, words: Words) => text(page, words).first().waitFor()

/** Fails if the words are on the page twice. */
export const shownOnce = (page: Page, words: Words) => text(page, words).waitFor()

export const sheetGone = (page: Page) => page.getByRole('dialog').waitFor({ state: 'detached' })

export const openTab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true }).click()

/** Waits until the target can be clicked, and then for the time that a person takes to see what has appeared. */
async function look(target: Locator) {
  await target.click({ trial: true })
  await target.page().waitForTimeout(600)
}

/** Presses a button whose action can't be undone. Such a button ignores presses until there has been time to read it. */
export async function pressDeliberately(target: Locator, clickCount = 1) {
  await look(target)
  await target.click({ clickCount })
}

/** A sheet that slides away is inert. So is the closed drawer, which stays on the page, but hidden. */
const sheetsAtRest = (page: Page) =>
  page.waitForFunction(() =>
    [...document.querySelectorAll('[inert] [role=dialog]')].every((sheet) =>
      sheet.closest('[aria-hidden=true]'),
    ),
  )

/**
 * Makes every click as slow as a person's, on the fastest machine, too. It waits until a closed sheet has slid away, and,
 * above, below or on the spot of the last click, until there has been time to see what that one did: the app would take a
 * faster one for the second half of a double tap. The vertical position does not count, since a sheet may still be sliding
 * in when it is measured.
 */
export function lookBetweenClicks(page: Page) {
  const locators: Locator = Object.getPrototypeOf(page.locator('html'))
  // One for each page: the app compares its clicks with each other, not with those in the sign-in's window.
  const last = new WeakMap<Page, number>()
  for (const name of ['click', 'dblclick'] as const) {
    const press = locators[name]
    locators[name] = async function (options) {
      const clicked = this.page()
      await sheetsAtRest(clicked)
      await press.call(this, { ...options, trial: true })
      if (options?.trial) return
      const box = await this.boundingBox()
      const across = (box?.x ?? 0) + (box?.width ?? 0) / 2
      if (Math.abs(across - (last.get(clicked) ?? 0)) < 40) await clicked.waitForTimeout(600)
      last.set(clicked, across)
      await press.call(this, options)
    }
  }
}

/**
 * Taps one spot every 300 ms as a hurried finger does, whatever comes to lie there; the first tap may slip. Needs a page
 * with `hasTouch`.
 */
export async function tapQuickly(page: Page, target: Locator, taps: number, slip = 0) {
  await look(target)
  const box = await target.boundingBox()
  assert.ok(box)
  const phone = await page.context().newCDPSession(page)
  const begin = Date.now()
  for (let tap = 0; tap < taps; tap++) {
    await page.waitForTimeout(Math.max(0, begin + tap * 300 - Date.now()))
    const x = box.x + box.width / 2 - (tap === 0 ? slip : 0)
    const y = box.y + box.height / 2
    // Fixed timestamps, since a busy machine taps late, and the taps would be too slow.
    const timestamp = (begin + tap * 300) / 1000
    await phone.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [{ x, y }], timestamp })
    await phone.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [], timestamp })
  }
  await phone.detach()
}

/** Turns the wheel over the middle of the window until this comes into sight. */
export async function scrollTo(page: Page, goal: Locator, step = 500) {
  await page.mouse.move(195, 500)
  for (let turns = 0; !(await goal.first().isVisible()); turns++) {
    assert.ok(turns < 300, `Scrolling never reached ${String(goal)}`)
    await page.mouse.wheel(0, step)
    await page.evaluate(() => new Promise(requestAnimationFrame))
  }
}

/** Leaves the app for a moment, or for so many minutes. */
export const comeBack = (page: Page, minutes = 0) =>
  page.evaluate((timeAway) => {
    const now = Date.now
    for (const state of ['hidden', 'visible']) {
      Object.defineProperty(document, 'visibilityState', { value: state, configurable: true })
      document.dispatchEvent(new Event('visibilitychange'))
      Date.now = () => now() + timeAway
    }
  }, minutes * 60_000)

/** Hands the app a link, as the phone would. One that begins with "/" is an address of the website. */
export const followLink = (page: Page, link: string) =>
  page.evaluate(
    (link) => window.postMessage({ link: link.startsWith('/') ? location.origin + link : link }),
    link,
  )

/** Opens a sheet of choices and applies one of them. */
export async function applyChoice(page: Page, opener: Words, option: string) {
  await button(page, opener).click()
  await page.getByRole('menuitem', { name: option }).click()
  await pressDeliberately(button(page, 'Apply'))
  await sheetGone(page)
}

/** Presses a button that leaves the app, and gives the web page that it opens. */
export async function leaveBy(page: Page, opener: string) {
  const [opened] = await Promise.all([
    page.context().waitForEvent('page'),
    pressDeliberately(button(page, opener)),
  ])
  return opened
}

/** Places an order that has changed, or to which the buyer has just come back: both want a longer look. */
export async function placeReadOrder(page: Page) {
  await page.waitForTimeout(1000)
  await pressDeliberately(button(page, 'Place order'))
}

/** Searches from the home. */
export async function search(page: Page, words: string) {
  await button(page, 'Search Vellomi').click()
  await page.getByRole('searchbox').and(page.locator(':focus')).fill(words)
}

/** Checks out the cart's first order. */
export async function openCheckout(page: Page) {
  await page.getByTestId('cart-item-0-checkout-button').click()
  await shown(page, /^Delivery in/)
}

export async function payOrder(page: Page) {
  await shown(page, 'Your order has been placed!')
  await button(await leaveBy(page, 'Pay With PayPal'), 'Pay now').click()
  await shown(page, 'Thank you for your purchase!')
}

export async function writeToBuyer(page: Page, message: string) {
  await page.getByTestId('order-detail-buyer-message-input').fill(message)
  await pressDeliberately(button(page, 'Send Message'))
  await shown(page, 'Message Sent')
}

/** Fills in good feedback for a sale, and gives the button that sends it. */
export async function rate(page: Page, comment: string) {
  await button(page, 'Send Feedback').click()
  await button(page, 'Positive').click()
  await page.getByRole('textbox', { name: 'Comment' }).fill(comment)
  return button(page.getByRole('dialog'), 'Send Feedback')
}
