import type { ScreenTable } from '@/components/routing/screenTable'
import { ROUTES } from '@/constants/routes'

const listingPages = () => import('./inventory/SelfInventoryDetailsIndex')

export const sellingScreens = {
  [ROUTES.SELLING]: async () => (await import('./Selling')).Selling,
  [ROUTES.SELL_A_COPY]: async () => (await import('./form/AddInventoryBottomsheet')).AddInventoryBottomsheet,
  [ROUTES.SELF_INVENTORY]: async () => (await import('./inventory/SelfInventory')).SelfInventory,
  [ROUTES.SELF_INVENTORY_DETAILS]: async () => (await listingPages()).SelfInventoryDetails,
  [ROUTES.EDIT_INVENTORY]: async () => (await listingPages()).EditInventoryBottomsheet,
  [ROUTES.SELLER_OFFERS]: async () => (await import('./offers/SellerOffer')).SellerOffer,
  [ROUTES.SELLER_OFFER_DETAILS]: async () => (await import('./offers/SellerOfferDetails')).SellerOfferDetails,
  [ROUTES.OFFER_MADE]: async () => (await import('./offers/OfferMade')).OfferMade,
  [ROUTES.OFFER_DETAILS]: async () => (await import('./offers/OfferDetails')).OfferDetails,
} satisfies ScreenTable
