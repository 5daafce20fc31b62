import { ROUTES } from '@/constants/routes'
import { ordersScreens } from '@/screens/orders/screens'
import { matchPageSnapshot } from '../matchPageSnapshot'
import { takeNotes } from '../notes'
import {
  applyChoice,
  fill,
  follow,
  get,
  opened,
  press,
  pressDeliberately,
  pressRow,
  see,
  seeInOrder,
  sends,
  waitUntilQuiet,
} from '../steps'
import { walk } from '../walk'

type Sales = [{ id: string }]

async function sortAndFilter(other: 'Seller' | 'Buyer') {
  await sends(new RegExp(`sort=${other.toLowerCase()}`), () => applyChoice(/^Sort by/, `${other} username`))
  await sends(/status=Invoice(%20|\+)sent/, () => applyChoice('Filters', 'Invoice sent'))
  await see(/^Invoice Sent/)
}

walk(ordersScreens, [
  {
    screen: ROUTES.PURCHASES,
    shows: 'Pay now',
    async steps() {
      await see('CA$11.50')
      await follow(() => pressRow('purchase-card', 1), ROUTES.PURCHASE_DETAILS, '-3013626"')
      await follow(/^Harriet Thornbury/, ROUTES.PURCHASE_DETAILS, '-3013626"')
      await sortAndFilter('Seller')
      await matchPageSnapshot()
    },
  },
  {
    screen: ROUTES.PURCHASE_DETAILS,
    async params() {
      const { items } = await get<{ items: Sales }>('/purchases?status=In%20progress')
      return { purchaseId: items[0].id }
    },
    shows: 'The seller is working on this order.',
    async steps() {
      await seeInOrder('Order Total', '$36.97')
      await follow(/^bassbin/, ROUTES.PUBLIC_PROFILE, '"bassbin"')
      await follow(/^Somebody's Harbour/, ROUTES.SEARCH_RELEASE_ALBUM, '/releases/11970942"')
      await press('Seller not responding?')
      await press('Cancel')
      await press('Send Feedback')
      await press('Neutral')
      await fill('Comment', 'Still waiting')
      await sends(/^POST .*\/feedback.*"neutral"/, () => pressDeliberately('Send Feedback'))
    },
  },
  {
    screen: ROUTES.FEEDBACK,
    params: () => ({ userName: 'seller', type: 'Seller' }),
    shows: /^[\d,]+ ratings$/,
    async steps() {
      await follow(/^the_b_side/, ROUTES.PUBLIC_PROFILE, '"the_b_side"')
      await press('Filter')
      await press(/^Neutral/, 'checkbox')
      await sends(/feedback.*=neutral/, () => press('Apply 1 filter'))
      await see('1 applied')
    },
  },
  {
    screen: ROUTES.ORDERS,
    as: 'seller',
    on: ROUTES.PROFILE_TAB,
    shows: /^[\d,]+ items$/,
    async steps() {
      await see('€43.50')
      await follow(() => pressRow('order-card', 1), ROUTES.ORDER_DETAILS, '-3013628"')
      await follow(/^Stille nach Norden/, ROUTES.SEARCH_RELEASE_ALBUM, '/releases/572345"')
      await sortAndFilter('Buyer')
    },
  },
  {
    screen: ROUTES.ORDER_DETAILS,
    as: 'seller',
    async params() {
      const { orders } = await get<{ orders: Sales }>('/marketplace/orders?status=Invoice%20sent')
      return { orderId: orders[0].id }
    },
    shows: 'Seller fees',
    async steps() {
      await seeInOrder('Order Total', '€90.63')
      await follow(/^collector/, ROUTES.PUBLIC_PROFILE, '"collector"')
      await follow(/^Tuesday Prism/, ROUTES.SEARCH_RELEASE_ALBUM, '/releases/12118488"')
      await press('Set shipping')
      await fill(/^Shipping price/, '12,50')
      await pressDeliberately('Apply')
      await see('€12.50')
      await press('Update status')
      await press('Payment Received', 'menuitem')
    },
  },
  {
    screen: ROUTES.ORDER_DETAILS,
    title: 'of a notice',
    as: 'seller',
    async reach() {
      await press(/Unread Messages?$/)
      await press(/: New Order$/)
      // The selling hub, which stays beneath the order, asks for its list meanwhile.
      await waitUntilQuiet()
      takeNotes()
    },
    shows: 'Seller fees',
    async steps() {
      await press('Back')
      await see('Inventory')
      await see(/^[\d,]+ items$/)
    },
  },
  {
    screen: ROUTES.ORDERS,
    title: 'without any',
    as: 'newcomer',
    on: ROUTES.PROFILE_TAB,
    shows: 'You have no orders',
    async steps() {
      await press('Add to Inventory')
      await press('From Collection')
      await opened(ROUTES.COLLECTION_RELEASE)
    },
  },
])
