import { ROUTES } from '@/constants/routes'
import { marketplaceScreens } from '@/screens/marketplace/screens'
import type { CartOrder, MarketplacePurchase } from '@/state/records'
import { get, press, pressFirst, see } from '../steps'
import { walk, type Row } from '../walk'

async function firstOrder() {
  const { items } = await get<{ items: [CartOrder] }>('/cart/pages')
  return { item: items[0] }
}

async function purchaseWith(status: string) {
  const { items } = await get<{ items: [MarketplacePurchase] }>(`/purchases?status=${encodeURI(status)}`)
  return items[0]
}

const buying: Row[] = [
  {
    screen: ROUTES.PAY_NOW,
    on: 'checkout',
    params: async () => ({ purchaseId: (await purchaseWith('Invoice sent')).id }),
    shows: 'Order Total',
  },
  {
    screen: ROUTES.PAYMENT_CONFIRMATION,
    on: 'checkout',
    params: async () => ({ purchaseId: (await purchaseWith('Payment received')).id }),
    shows: 'Order number',
  },
  {
    screen: ROUTES.SELLER_TERMS_CONDITION,
    on: 'checkout',
    params: firstOrder,
    shows: /Payment within 4 days/,
  },
  {
    screen: ROUTES.PURCHASE_COMPLETE,
    on: 'alone',
    params: () => ({ sellerName: 'seller', totalPrice: '€12.50', productDetails: { id: 1 } }),
    shows: /€12\.50$/,
  },
  {
    screen: ROUTES.CART_LANDING,
    as: 'shopper',
    shows: 'Taxes (PST)',
    async steps() {
      await press('Show 2 more')
      await pressFirst('cart-item-0-item-0-remove-button')
    },
  },
  {
    screen: ROUTES.SHOP_CHECKOUT,
    as: 'shopper',
    on: 'checkout',
    params: firstOrder,
    shows: /^Delivery in/,
    async steps() {
      await press('Place order')
      await see('Your order has been placed!')
    },
  },
  { screen: ROUTES.CART_LANDING, title: 'empty', as: 'newcomer', shows: 'Your cart is empty.' },
]

walk(marketplaceScreens, buying)
