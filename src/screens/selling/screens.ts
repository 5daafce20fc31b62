import type { ScreenTable } from '@/components/routing/screenTable'
import { ROUTES } from '@/constants/routes'

export const sellingScreens = {
  [ROUTES.SELL_A_COPY]: async () => (await import('./AddInventoryBottomsheet')).AddInventoryBottomsheet,
} satisfies ScreenTable
