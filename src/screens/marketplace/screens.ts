import type { ScreenTable } from '@/components/routing/screenTable'
import { ROUTES } from '@/constants/routes'

export const marketplaceScreens = {
  [ROUTES.MARKETPLACE_LISTING]: async () =>
    (await import('./listings/MarketplaceListingIndex')).MarketplaceListing,
  [ROUTES.RELEASE_MARKETPLACE_LISTING]: async () =>
    (await import('./listing/ReleaseMarketplaceListingIndex')).ReleaseMarketplaceListing,
  [ROUTES.SHIPPINGANDSELLERTERMS]: async () =>
    (await import('./shipping/ShippingAndSellerTermsIndex')).ShippingAndSellerTerms,
  [ROUTES.SELLER_INVENTORY]: async () => (await import('./storefront/SellerInventoryIndex')).SellerInventory,
  [ROUTES.SALES_HISTORY]: async () => (await import('./salesHistory/SalesHistoryIndex')).SalesHistory,
  [ROUTES.CART_LANDING]: async () => (await import('./cart/CartLanding')).CartLanding,
  [ROUTES.SHOP_CHECKOUT]: async () => (await import('./checkout/Checkout')).Checkout,
  [ROUTES.SELLER_TERMS_CONDITION]: async () => (await import('./checkout/SellerTerms')).SellerTerms,
  [ROUTES.PURCHASE_COMPLETE]: async () => (await import('./checkout/PurchaseComplete')).PurchaseComplete,
  [ROUTES.PAY_NOW]: async () => (await import('./payment/PayNowIndex')).PayNow,
  [ROUTES.PAYMENT_CONFIRMATION]: async () =>
    (await import('./payment/PaymentConfirmationIndex')).PaymentConfirmation,
} satisfies ScreenTable
