import { Share } from 'react-native'
import { IS_IOS } from '@/components/primitives/IS_IOS'
import { ROUTES } from '@/constants/routes'
import { marketplaceScreens } from '@/screens/marketplace/screens'
import type {
  CartOrder,
  Listing,
  MarketplaceItem,
  MarketplacePurchase,
  Page,
  PriceHistory,
  Release,
} from '@/state/records'
import { applyChoice, fill, get, handedOver, press, pressRow, see } from '../steps'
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
      await pressRow('cart-item-0-item-0-remove-button')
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

const firstListing = async (seller: string) =>
  (await get<Page<'listings', Listing>>(`/users/${seller}/inventory`)).listings[0]!

const browsing: Row[] = [
  {
    screen: ROUTES.MARKETPLACE_LISTING,
    async params() {
      const { id, resource_url } = (await firstListing('alpine_vinyl')).release
      return { type: 'release_id', albumID: id, resource_url }
    },
    shows: 'This item does not ship to your country.',
    async steps() {
      await press('Filters')
      await applyChoice('Ships From', /^Austria/, 'Apply Filters')
      await see('1 item for sale')
      await press(/^Sort by/)
      await see('Condition')
    },
  },
  {
    screen: ROUTES.MARKETPLACE_LISTING,
    title: 'of a label',
    params: () => ({ type: 'm_label_id', albumID: '64492', resource_url: '/labels/64492' }),
    shows: /^\d+ items for sale$/,
  },
  {
    screen: ROUTES.MARKETPLACE_LISTING,
    title: 'of an artist',
    async params() {
      const { id = 0, resource_url = '' } = (await get<Required<Release>>('/releases/2657798')).artists[0]!
      return { type: 'm_artist_id', albumID: id, resource_url }
    },
    shows: /^\d+ items for sale$/,
  },
  {
    screen: ROUTES.RELEASE_MARKETPLACE_LISTING,
    async params() {
      const { items } = await get<Page<'items', MarketplaceItem>>(
        '/marketplace/search?allow_offers=Yes&sort=price',
      )
      return { item: items[0]! }
    },
    shows: 'Seller information',
    async steps() {
      await press('Make an Offer')
      await fill('Offer price', '1,50')
      await fill('Note for the seller', 'Would you take this?')
      await press('Submit offer')
      await see(/^Message sent to/)
      await press('Contact seller about this item')
      await press('Send')
      await press('Share')
      await press('More')
      await handedOver('/sell/item/', Share.share)
    },
  },
  {
    screen: ROUTES.RELEASE_MARKETPLACE_LISTING,
    title: 'gone',
    params: () => ({ item: { id: 1 } }),
    shows: 'Oops! This listing seems to be unavailable.',
  },
  {
    screen: ROUTES.SHIPPINGANDSELLERTERMS,
    async params() {
      const { id } = await firstListing('alpine_vinyl')
      return { itemDetails: await get<Listing>(`/marketplace/listings/${id}`) }
    },
    shows: 'Get Free Shipping',
    async steps() {
      await press('Show More')
      await see('Slovenia')
      await press('Seller Terms', IS_IOS ? 'button' : 'tab')
      await see(/Payment within 4 days/)
    },
  },
  {
    screen: ROUTES.SELLER_INVENTORY,
    params: () => ({ seller: { username: 'seller' } }),
    shows: /items for sale$/,
    async steps() {
      await press(/^\d+ in my Wantlist/)
      await press(/^Sort by/)
      await see('Label')
    },
  },
  {
    screen: ROUTES.SALES_HISTORY,
    params: async () => ({
      data: await get<Release>('/releases/2657798'),
      release_id: 2657798,
      priceData: await get<PriceHistory>('/marketplace/history/2657798'),
    }),
    shows: /^Ordered/,
  },
]

walk(marketplaceScreens, [...browsing, ...buying])
