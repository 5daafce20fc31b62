import { ROUTES } from '@/constants/routes'
import { walkSpoilt } from './walk'

walkSpoilt([
  { screen: ROUTES.OFFER_MADE, shows: 'Offer details' },
  { screen: ROUTES.PURCHASES, shows: 'Pay now' },
  { screen: ROUTES.ITEMS_I_WANT, shows: 'Item Details' },
  { screen: ROUTES.SELF_INVENTORY, as: 'seller', shows: 'or best offer' },
  { screen: ROUTES.SELLER_OFFERS, as: 'seller', shows: /^Expires on/ },
  { screen: ROUTES.ORDERS, as: 'seller', on: ROUTES.PROFILE_TAB, shows: 'Invoice Sent' },
])
