import type { ScreenTable } from '@/components/routing/screenTable'
import { ROUTES } from '@/constants/routes'

export const exploreScreens = {
  [ROUTES.DISCOVER_DETAILS]: async () => (await import('./DiscoverDetail')).DiscoverDetail,
} satisfies ScreenTable
