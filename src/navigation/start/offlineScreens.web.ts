import { ROUTES } from '@/constants/routes'
import { ScreensIndex } from '../ScreensIndex'

/** The screens that show the stored collection and wantlist. */
const names = [
  ROUTES.COLLECTION_RELEASE,
  ROUTES.COLLECTION_DETAILS,
  ROUTES.WANTLIST_RELEASE,
  ROUTES.WANTLIST_DETAIL,
] as const

/** A browser fetches a screen's code when it is first opened, which without a network is too late. */
export const fetchOfflineScreens = () => Promise.allSettled(names.map((name) => ScreensIndex[name]()))
