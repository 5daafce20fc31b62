import type { Route } from '../http/route.ts'
import { cartRoutes } from './cartRoutes.ts'
import { collectionRoutes, wantlistRoutes } from './collectionRoutes.ts'
import { communityRoutes } from './communityRoutes.ts'
import { databaseRoutes } from './databaseRoutes.ts'
import { listingRoutes } from './listingRoutes.ts'
import { marketplaceRoutes } from './marketplaceRoutes.ts'
import { messageRoutes } from './messageRoutes.ts'
import { offerRoutes } from './offerRoutes.ts'
import { orderRoutes } from './orderRoutes.ts'
import { paymentRoutes } from './paymentRoutes.ts'
import { purchaseRoutes } from './purchaseRoutes.ts'
import { searchRoutes } from './searchRoutes.ts'
import { settingsRoutes } from './settingsRoutes.ts'
import { spotlightRoutes } from './spotlightRoutes.ts'
import { userRoutes } from './userRoutes.ts'

/** The whole REST API, by subject. Paths stand without the prefix "/v3". */
export const restRoutes: Route[] = [
  ...userRoutes,
  ...settingsRoutes,
  ...databaseRoutes,
  ...searchRoutes,
  ...spotlightRoutes,
  ...collectionRoutes,
  ...wantlistRoutes,
  ...communityRoutes,
  ...messageRoutes,
  ...marketplaceRoutes,
  ...listingRoutes,
  ...offerRoutes,
  ...cartRoutes,
  ...purchaseRoutes,
  ...paymentRoutes,
  ...orderRoutes,
]
