import type { ComponentType } from 'react'
import { ROUTES, type RouteName } from '@/constants/routes'
import { DiscoverLanding } from '@/screens/explore/DiscoverLanding'
import { lazyScreen } from './lazyScreen'
import { PageToCome } from './PageToCome'

/**
 * The component of each screen. Only what the first screen needs is imported at once; all others are loaded when
 * they are opened: `lazyScreen(async () => (await import('@/screens/...')).Name)`.
 */
const screens: { readonly [Name in RouteName]?: ComponentType } = {
  [ROUTES.HOME]: DiscoverLanding,
  [ROUTES.DISCOVER_DETAILS]: lazyScreen(
    async () => (await import('@/screens/explore/DiscoverDetail')).DiscoverDetail,
  ),
  [ROUTES.COLLECTION_RELEASE]: lazyScreen(
    async () => (await import('@/screens/collection/LazyUserCollection')).LazyUserCollection,
  ),
  [ROUTES.COLLECTION_DETAILS]: lazyScreen(
    async () => (await import('@/screens/collection/copies/CollectionDetails')).CollectionDetails,
  ),
  [ROUTES.EDIT_COLLECTION_DETAILS]: lazyScreen(
    async () => (await import('@/screens/collection/copies/EditCollectionDetails')).EditCollectionDetails,
  ),
  [ROUTES.ADD_TO_COLLECTION]: lazyScreen(
    async () =>
      (await import('@/screens/collection/copies/AddToCollectionBottomSheet')).AddToCollectionBottomSheet,
  ),
  [ROUTES.MULTI_ADD_TO_COLLECTION]: lazyScreen(
    async () => (await import('@/screens/collection/copies/MultiAddToCollection')).MultiAddToCollection,
  ),
  [ROUTES.SELL_A_COPY]: lazyScreen(
    async () => (await import('@/screens/selling/AddInventoryBottomsheet')).AddInventoryBottomsheet,
  ),
  [ROUTES.SIGNIN_TO_VELLOMI]: lazyScreen(
    async () => (await import('@/screens/signIn/SigninToVellomi')).SigninToVellomi,
  ),
}

export const screenOf = (name: RouteName): ComponentType => screens[name] ?? PageToCome
