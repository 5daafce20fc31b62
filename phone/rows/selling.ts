import { openScreen } from '@/components/routing/navigate'
import { ROUTES } from '@/constants/routes'
import { sellingScreens } from '@/screens/selling/screens'
import type { Listing, Offer, PagedReply } from '@/state/records'
import { matchPageSnapshot } from '../matchPageSnapshot'
import {
  applyChoice,
  fill,
  follow,
  get,
  opened,
  pick,
  press,
  pressRow,
  see,
  seeInOrder,
  sends,
  waitUntilQuiet,
} from '../steps'
import { walk } from '../walk'

const firstOffer = async (path: string) =>
  (await get<PagedReply<'items', Offer>>(`${path}?status=Pending`)).items[0]!
const firstListing = async () =>
  (await get<PagedReply<'listings', Listing>>('/users/seller/inventory')).listings[0]!

walk(sellingScreens, [
  {
    screen: ROUTES.SELL_A_COPY,
    as: 'seller',
    async reach() {
      openScreen(ROUTES.SEARCH_RELEASE_ALBUM, { resource_url: '/releases/3870173' })
      // The last requests of the release's page do not belong to the form.
      await waitUntilQuiet()
      await press(/^Sell a copy/, 'link')
      await pick('Media Condition', 'Mint (M)')
      await pick('Sleeve Condition', 'Generic')
    },
    shows: /In EUR/,
  },
  {
    screen: ROUTES.SELLING,
    as: 'seller',
    params: () => ({ selectedItem: 'Inventory' }),
    shows: 'or best offer',
    async steps() {
      await follow(() => pressRow('inventory-card', 1), ROUTES.SELF_INVENTORY_DETAILS, '3007849')
      await follow(/unread messages/i, ROUTES.MESSAGES)
    },
  },
  {
    screen: ROUTES.SELF_INVENTORY,
    as: 'seller',
    shows: 'or best offer',
    async steps() {
      await sends(/\/inventory\?.*sort=price/, () => applyChoice(/^Sort by/, 'Price'))
      await applyChoice('Filters', 'Violation')
      await see('1 item')
      await press('Add to Inventory')
      await press('From Collection')
      await opened(ROUTES.COLLECTION_RELEASE)
    },
  },
  {
    screen: ROUTES.SELF_INVENTORY_DETAILS,
    as: 'seller',
    params: async () => ({ item_id: (await firstListing()).id }),
    shows: 'Has audio',
    async steps() {
      await seeInOrder('Media Condition', 'Very Good Plus (VG+)', 'Sleeve Condition', 'Near Mint (NM or M-)')
      await follow(/^La Nuit sans sommeil/, ROUTES.SEARCH_RELEASE_ALBUM, '/releases/9774395"')
      await press('Update status')
      await press('Allow offers', 'checkbox')
      await press('Status, For Sale')
      await press('Draft')
      await press(/^Sleeve Condition/)
      await press('Generic')
      await fill('Listing notes', 'Barely played')
      await fill('Private notes', 'From an aunt')
      await press('Save')
      await see('Allows offers')
      await seeInOrder('Status', 'Draft')
      await seeInOrder('Sleeve Condition', 'Generic')
      await seeInOrder('Listing notes', 'Barely played', 'Private notes', 'From an aunt')
      await press('Delete')
      await see('Remove listing from Inventory?')
    },
  },
  {
    screen: ROUTES.EDIT_INVENTORY,
    as: 'seller',
    async reach() {
      openScreen(ROUTES.SELF_INVENTORY_DETAILS, { item_id: (await firstListing()).id })
      await press('Edit listing details')
    },
    shows: /In EUR/,
  },
  {
    screen: ROUTES.SELLER_OFFERS,
    as: 'seller',
    shows: /^Expires on/,
    async steps() {
      await see('€50.00')
      await follow(/^hifi_hannah/, ROUTES.PUBLIC_PROFILE, '"hifi_hannah"')
      await sends(/\/offers\?.*sort=date/, () => applyChoice(/^Sort by/, 'Date Received'))
    },
  },
  {
    screen: ROUTES.SELLER_OFFER_DETAILS,
    as: 'seller',
    params: async () => ({ itemId: (await firstOffer('/offers')).id }),
    shows: 'Ships to:',
    async steps() {
      await seeInOrder('Offered price', '€10.00')
      await follow(/^Back to the County Line/, ROUTES.SELF_INVENTORY_DETAILS, '3007722')
      await follow(/^kissa_listener/, ROUTES.PUBLIC_PROFILE, '"kissa_listener"')
      await press('Accept')
      await see('Accept Offer?')
    },
  },
  {
    screen: ROUTES.OFFER_MADE,
    shows: 'Offer details',
    async steps() {
      await see('R$102.00')
      await follow(() => pressRow('offer-made-release', 1), ROUTES.OFFER_DETAILS, "Somebody's Corridor")
      await press('Past', 'tab')
      await sends(/\/offers\/buyer\?.*status=Expired/, () => press('Expired'))
      await matchPageSnapshot()
    },
  },
  {
    screen: ROUTES.OFFER_DETAILS,
    params: async () => ({ item: await firstOffer('/offers/buyer') }),
    shows: /list price/,
    async steps() {
      await see('CA$27.00 (CA$33.50 list price)')
      await follow(/^My Velvet Love/, ROUTES.SEARCH_RELEASE_ALBUM, '/releases/4249240"')
      await follow(/^vinylwanderer/, ROUTES.PUBLIC_PROFILE, '"vinylwanderer"')
    },
  },
])
