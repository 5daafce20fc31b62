import { ROUTES } from '@/constants/routes'
import type { ArtistRecord } from '@/state/records'
import { get } from './steps'
import { walkSpoilt } from './walk'

walkSpoilt([
  { screen: ROUTES.OFFER_MADE, shows: 'Offer details' },
  { screen: ROUTES.PURCHASES, shows: 'Pay now' },
  {
    screen: ROUTES.PURCHASE_DETAILS,
    async params() {
      const { items } = await get<{ items: [{ id: string }] }>('/purchases?status=In%20progress')
      return { purchaseId: items[0].id }
    },
    shows: 'The seller is working on this order.',
  },
  { screen: ROUTES.ITEMS_I_WANT, shows: 'Item Details' },
  {
    screen: ROUTES.MARKETPLACE_LISTING,
    params: () => ({ type: 'm_label_id', albumID: '64492', resource_url: '/labels/64492' }),
    shows: /^[1-9]\d* items for sale$/,
  },
  {
    screen: ROUTES.ARTIST_RELEASE,
    params: async () => ({ searchArtistSuccess: await get<ArtistRecord>('/artists/7600000') }),
    shows: '2 versions',
  },
  { screen: ROUTES.SELF_INVENTORY, as: 'seller', shows: 'or best offer' },
  { screen: ROUTES.SELLER_OFFERS, as: 'seller', shows: /^Expires on/ },
  { screen: ROUTES.ORDERS, as: 'seller', on: ROUTES.PROFILE_TAB, shows: 'Invoice Sent' },
])
