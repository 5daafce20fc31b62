import type { Page } from 'playwright-core'
import type { PageRow } from '../pageRow.ts'

const cartButton = (page: Page) => page.getByRole('button', { name: /^Cart, / })
const proceed = (page: Page) => page.getByTestId('cart-item-0-checkout-button')
const shippingMethod = (page: Page) => page.getByText(/^Delivery in/).first()

async function openCart(page: Page) {
  await cartButton(page).click()
  await proceed(page).waitFor()
}

export const pages: PageRow[] = [
  { name: 'cart', account: 'shopper', opener: cartButton, content: proceed, roundTrips: 1 },
  {
    name: 'checkout',
    account: 'shopper',
    opener: (page) => openCart(page).then(() => proceed(page)),
    content: shippingMethod,
    roundTrips: 1,
  },
]
