import { accountScreens } from '@/screens/account/screens'
import { collectionScreens } from '@/screens/collection/screens'
import { communityScreens } from '@/screens/community/screens'
import { ordersScreens } from '@/screens/orders/screens'
import { sellingScreens } from '@/screens/selling/screens'
import { signInScreens } from '@/screens/signIn/screens'
import { wantlistScreens } from '@/screens/wantlist/screens'

/** The screens of the user's own areas. */
export const ScreensIndex = {
  ...accountScreens,
  ...collectionScreens,
  ...communityScreens,
  ...ordersScreens,
  ...sellingScreens,
  ...signInScreens,
  ...wantlistScreens,
}
