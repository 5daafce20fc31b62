import type { ScreenTable } from '@/components/routing/screenTable'
import { ROUTES } from '@/constants/routes'

export const accountScreens = {
  [ROUTES.BUYING_SETTING]: async () => (await import('./buying/BuyingSetting')).BuyingSetting,
  [ROUTES.CURRENCY_SETTING]: async () => (await import('./buying/CurrencySetting')).CurrencySetting,
  [ROUTES.SHIPPING_INFO]: async () => (await import('./buying/ShippingInfo')).ShippingInfo,
  [ROUTES.SHIPPING_ADDRESS]: async () => (await import('./buying/ShippingAddress')).ShippingAddress,
} satisfies ScreenTable
