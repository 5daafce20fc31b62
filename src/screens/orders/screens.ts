import type { ScreenTable } from '@/components/routing/screenTable'
import { ROUTES } from '@/constants/routes'

export const ordersScreens = {
  [ROUTES.PURCHASES]: async () => (await import('./Purchases')).Purchases,
  [ROUTES.PURCHASE_DETAILS]: async () => (await import('./PurchaseDetail')).PurchaseDetail,
  [ROUTES.ORDERS]: async () => (await import('./Orders')).Orders,
  [ROUTES.ORDER_DETAILS]: async () => (await import('./OrderDetail')).OrderDetail,
  [ROUTES.FEEDBACK]: async () => (await import('./Feedback')).Feedback,
} satisfies ScreenTable
