import { ROUTES } from '@/constants/routes'
import { ordersScreens } from '@/screens/orders/screens'
import { applyChoice, fill, get, press, see } from '../steps'
import { walk } from '../walk'

type Sales = [{ id: string }]

async function sortAndFilter(sort: string) {
  await applyChoice(/^Sort by/, sort)
  await applyChoice('Filters', 'Invoice sent')
  await see(/^Invoice Sent/)
}

walk(ordersScreens, [
  { screen: ROUTES.PURCHASES, shows: 'Pay now', steps: () => sortAndFilter('Seller username') },
  {
    screen: ROUTES.PURCHASE_DETAILS,
    async params() {
      const { items } = await get<{ items: Sales }>('/purchases?status=In%20progress')
      return { purchaseId: items[0].id }
    },
    shows: 'The seller is working on this order.',
    async steps() {
      await press('Seller not responding?')
      await press('Cancel')
      await press('Send Feedback')
      await press('Neutral')
      await fill('Comment', 'Still waiting')
    },
  },
  {
    screen: ROUTES.FEEDBACK,
    params: () => ({ userName: 'seller', type: 'Seller' }),
    shows: /^[\d,]+ ratings$/,
    async steps() {
      await press('Filter')
      await press(/^Positive/, 'checkbox')
      await press('Apply 1 filter')
      await see('1 applied')
    },
  },
  {
    screen: ROUTES.ORDERS,
    as: 'seller',
    on: ROUTES.PROFILE_TAB,
    shows: /^[\d,]+ items$/,
    steps: () => sortAndFilter('Buyer username'),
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
      await press('Set shipping')
      await fill(/^Shipping price/, '12,50')
      await press('Apply')
      await see('€12.50')
      await press('Update status')
      await press('Payment Received', 'menuitem')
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
      await see('Scan a barcode')
    },
  },
])
