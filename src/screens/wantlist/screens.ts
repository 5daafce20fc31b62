import type { ScreenTable } from '@/components/routing/screenTable'
import { ROUTES } from '@/constants/routes'

export const wantlistScreens = {
  [ROUTES.WANTLIST_RELEASE]: async () => (await import('./LazyUserWantlist')).LazyUserWantlist,
  [ROUTES.WANTLIST_DETAIL]: async () => (await import('./detail/WantListDetail')).WantListDetail,
  [ROUTES.ITEMS_I_WANT]: async () => (await import('./itemsIWant/ItemsIWant')).ItemsIWant,
} satisfies ScreenTable
