import type { ScreenTable } from '@/components/routing/screenTable'
import { ROUTES } from '@/constants/routes'

export const exploreScreens = {
  [ROUTES.DISCOVER_DETAILS]: async () => (await import('./DiscoverDetail')).DiscoverDetail,
  [ROUTES.SEARCH_PREDICTIVE]: async () => (await import('./search/SearchPredictiveIndex')).SearchPredictive,
  [ROUTES.SEARCH_HISTORY]: async () => (await import('./search/SearchHistoryIndex')).SearchHistory,
  [ROUTES.BARCODE_SCANNER]: async () => (await import('./scanner/BarcodeScannerIndex')).BarcodeScanner,
  [ROUTES.GENRE_DETAILS]: async () => (await import('./genre')).GenreDetails,
  [ROUTES.STYLE_DETAILS]: async () => (await import('./genre')).StyleDetails,
  [ROUTES.FILTERED_TRENDING_RELEASE]: async () => (await import('./genre')).FilteredTrendingRelease,
} satisfies ScreenTable
