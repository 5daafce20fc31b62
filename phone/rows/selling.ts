import { ROUTES } from '@/constants/routes'
import { sellingScreens } from '@/screens/selling/screens'
import type { Listing, Offer, Page } from '@/state/records'
import { applyChoice, fill, get, press, pressRow, see } from '../steps'
import { walk } from '../walk'

const firstOffer = async (path: string) =>
  (await get<Page<'items', Offer>>(`${path}?status=Pending`)).items[0]!
const firstListing = async () =>
  (await get<Page<'listings', Listing>>('/users/seller/inventory')).listings[0]!

walk(sellingScreens, [
  {
    screen: ROUTES.SELL_A_COPY,
    as: 'seller',
    params: () => ({ releaseId: 3870173, addToInventory() {} }),
    shows: 'Media Condition',
    async steps() {
      await press(/^Media Condition/)
      await see('Mint (M)')
    },
  },
  {
    screen: ROUTES.SELLING,
    as: 'seller',
    params: () => ({ selectedItem: 'Inventory' }),
    shows: 'or best offer',
    async steps() {
      await pressRow('inventory-card')
      await see('Date listed')
    },
  },
  {
    screen: ROUTES.SELF_INVENTORY,
    as: 'seller',
    shows: 'or best offer',
    async steps() {
      await applyChoice('Filters', 'Violation')
      await see('1 item')
      await press('Add to Inventory')
      await see('From Collection')
    },
  },
  {
    screen: ROUTES.SELF_INVENTORY_DETAILS,
    as: 'seller',
    params: async () => ({ item_id: (await firstListing()).id }),
    shows: 'Has audio',
    async steps() {
      await press('Update status')
      await fill('Listing notes', 'Barely played')
      await press('Save')
      await see('Barely played')
      await press('Delete')
      await see('Remove listing from Inventory?')
    },
  },
  { screen: ROUTES.EDIT_INVENTORY, as: 'seller', shows: 'For Sale' },
  {
    screen: ROUTES.SELLER_OFFERS,
    as: 'seller',
    shows: /^Expires on/,
    async steps() {
      await press(/^Sort by/)
      await see('Date Received')
    },
  },
  {
    screen: ROUTES.SELLER_OFFER_DETAILS,
    as: 'seller',
    params: async () => ({ itemId: (await firstOffer('/offers')).id }),
    shows: 'Ships to:',
    async steps() {
      await press('Accept')
      await see('Accept Offer?')
    },
  },
  {
    screen: ROUTES.OFFER_MADE,
    shows: 'Offer details',
    async steps() {
      await pressRow('offer-made-release')
      await see('Offered price')
    },
  },
  {
    screen: ROUTES.OFFER_DETAILS,
    params: async () => ({ item: await firstOffer('/offers/buyer') }),
    shows: /list price/,
  },
])
