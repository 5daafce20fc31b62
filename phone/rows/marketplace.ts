import { Linking, Share } from 'react-native'
import { ROUTES } from '@/constants/routes'
import { marketplaceScreens } from '@/screens/marketplace/screens'
import type {
  CartItem,
  CartOrder,
  Listing,
  MarketplaceItem,
  MarketplacePurchase,
  PagedReply,
  PriceHistory,
  Release,
} from '@/state/records'
import { matchPageSnapshot } from '../matchPageSnapshot'
import {
  applyChoice,
  fill,
  follow,
  get,
  gone,
  handedOver,
  opened,
  press,
  pressDeliberately,
  pressRow,
  see,
  seeInOrder,
  sends,
} from '../steps'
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
    async steps() {
      await seeInOrder('Order Total', '$53.00')
      const { items } = await purchaseWith('Payment received')
      await press(/^What the Fire Said/)
      await opened(ROUTES.SEARCH_RELEASE_ALBUM, `"release_id":${items?.[1]?.release_id}`)
    },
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
      const [, { item_id }] = (await firstOrder()).item.cart_items as [CartItem, CartItem]
      await seeInOrder('Subtotal', '€98.56')
      for (const half of ['listing', 'details'])
        await follow(
          () => pressRow(`cart-item-0-item-1-${half}-button`),
          ROUTES.RELEASE_MARKETPLACE_LISTING,
          `"item":{"id":${item_id}}`,
        )
      await follow(() => pressRow('cart-item-0-seller-button'), ROUTES.PUBLIC_PROFILE, '"seller"')
      await follow(
        () => pressRow('cart-item-1-min-order-add-button'),
        ROUTES.SELLER_INVENTORY,
        '"username":"the_b_side"',
      )
      await follow(/^Carta azul/, ROUTES.MARKETPLACE_LISTING, '/releases/5971558"')
      await press('Show 2 more')
      await pressDeliberately(() => pressRow('cart-item-0-item-1-remove-button'))
      await gone('Fuego de barro')
      await see('Tierra sin dueño')
    },
  },
  {
    screen: ROUTES.SHOP_CHECKOUT,
    as: 'shopper',
    on: 'checkout',
    // This seller takes payments on a page of PayPal's own.
    params: async () => ({ item: (await get<{ items: CartOrder[] }>('/cart/pages')).items[2]! }),
    shows: /^Delivery in/,
    async steps() {
      await follow(() => press('Seller’s Terms', 'link'), ROUTES.SELLER_TERMS_CONDITION, '"mono_mike"')
      await follow('Change address', ROUTES.SHIPPING_ADDRESS)
      // A buyer who comes back to the checkout is given time to read the order first.
      await pressDeliberately('Place order', 1600)
      await see('Your order has been placed!')
      await pressDeliberately('Pay With PayPal')
      await handedOver('/paypal', Linking.openURL)
    },
  },
  {
    screen: ROUTES.CART_LANDING,
    title: 'empty',
    as: 'newcomer',
    shows: 'Your cart is empty.',
    async steps() {
      await follow(() => press('Set up your shipping information', 'link'), ROUTES.SHIPPING_ADDRESS)
      await follow('Start shopping', ROUTES.SEARCH_PREDICTIVE)
    },
  },
]

const firstListing = async (seller: string) =>
  (await get<PagedReply<'listings', Listing>>(`/users/${seller}/inventory`)).listings[0]!

const browsing: Row[] = [
  {
    screen: ROUTES.MARKETPLACE_LISTING,
    async params() {
      const { id, resource_url } = (await firstListing('alpine_vinyl')).release
      return { type: 'release_id', albumID: id, resource_url }
    },
    shows: 'This item does not ship to your country.',
    async steps() {
      await follow(/^Kiss in the Rain/, ROUTES.SEARCH_RELEASE_ALBUM, '/releases/2711505"')
      await follow(/CA\$21\.00/, ROUTES.RELEASE_MARKETPLACE_LISTING, '"spindlehole"')
      await follow(/^lisbonloops/, ROUTES.PUBLIC_PROFILE, '"lisbonloops"')
      await sends(/\/marketplace\/search\?.*sort=price/, () => applyChoice(/^Sort by/, 'Price'))
      await press('Filters')
      await applyChoice('Ships From', /^Austria/, 'Apply Filters')
      await see('1 item for sale')
      await matchPageSnapshot()
    },
  },
  {
    screen: ROUTES.MARKETPLACE_LISTING,
    title: 'of a label',
    params: () => ({ type: 'm_label_id', albumID: '64492', resource_url: '/labels/64492' }),
    shows: /^\d+ items for sale$/,
    steps: () => follow(/^Record company from/, ROUTES.SEARCH_LABEL, '/labels/64492"'),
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
      const { items } = await get<PagedReply<'items', MarketplaceItem>>(
        '/marketplace/search?allow_offers=Yes&sort=price',
      )
      return { item: items[0]! }
    },
    shows: 'Seller information',
    async steps() {
      await see('€229.50 + €14.50 shipping')
      await seeInOrder('1963 - US', 'Media:', 'Very Good Plus (VG+)', 'Sleeve:', 'Near Mint (NM or M-)')
      await follow(() => press('Maxine Wexley', 'link'), ROUTES.SEARCH_ARTIST_ALBUM, '/artists/356956"')
      await follow(
        'Learn more about this release version',
        ROUTES.SEARCH_RELEASE_ALBUM,
        '/releases/10585504"',
      )
      await follow(() => pressRow('seller-listing'), ROUTES.PUBLIC_PROFILE, '"analogheart"')
      await follow('Shop seller’s inventory', ROUTES.SELLER_INVENTORY, '"analogheart"')
      await follow('View Shipping & Seller Terms', ROUTES.SHIPPINGANDSELLERTERMS, '"analogheart"')
      await follow(/€78\.00/, ROUTES.RELEASE_MARKETPLACE_LISTING, '"crate_digger_77"')
      await follow('See all copies for sale', ROUTES.MARKETPLACE_LISTING, '/releases/10585504"')
      await press('Make an Offer')
      await fill('Offer price', '1,50')
      await fill('Note for the seller', 'Would you take this?')
      await sends(/^POST .*\/offers\/seller\? .*"offer_price":1\.5,/, () => pressDeliberately('Submit offer'))
      await see(/^Message sent to/)
      await press('Contact seller about this item')
      await sends(/^POST .*"analogheart"/, () => pressDeliberately('Send'))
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
      await press('Seller Terms', 'tab')
      await see(/Payment within 4 days/)
    },
  },
  {
    screen: ROUTES.SELLER_INVENTORY,
    params: () => ({ seller: { username: 'seller' } }),
    shows: /items for sale$/,
    async steps() {
      await follow(/^seller/, ROUTES.PUBLIC_PROFILE, '"seller"')
      await follow(/Every Tunnel Knows/, ROUTES.RELEASE_MARKETPLACE_LISTING, '"Every Tunnel Knows"')
      await sends(/\/inventory\?.*sort=label/, () => applyChoice(/^Sort by/, 'Label'))
      await press('4 in my Wantlist')
      await see('4 items for sale')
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
    async steps() {
      await see('$59.61')
      await follow('Shop for this version', ROUTES.MARKETPLACE_LISTING, '2657798')
      await follow(() => press(/^Sell a copy/, 'link'), ROUTES.SELL_A_COPY, '2657798')
    },
  },
]

walk(marketplaceScreens, [...browsing, ...buying])
