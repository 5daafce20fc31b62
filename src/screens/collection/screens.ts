import type { ScreenTable } from '@/components/routing/screenTable'
import { ROUTES } from '@/constants/routes'

export const collectionScreens = {
  [ROUTES.COLLECTION_RELEASE]: async () => (await import('./LazyUserCollection')).LazyUserCollection,
  [ROUTES.COLLECTION_DETAILS]: async () => (await import('./copies/CollectionDetails')).CollectionDetails,
  [ROUTES.EDIT_COLLECTION_DETAILS]: async () =>
    (await import('./copies/EditCollectionDetails')).EditCollectionDetails,
  [ROUTES.ADD_TO_COLLECTION]: async () =>
    (await import('./copies/AddToCollectionBottomSheet')).AddToCollectionBottomSheet,
  [ROUTES.MULTI_ADD_TO_COLLECTION]: async () =>
    (await import('./copies/MultiAddToCollection')).MultiAddToCollection,
} satisfies ScreenTable
