import { artistAndLabelScreens } from '@/screens/artistAndLabel/screens'
import { exploreScreens } from '@/screens/explore/screens'
import { marketplaceScreens } from '@/screens/marketplace/screens'
import { releaseScreens } from '@/screens/release/screens'

/** The screens of the database and the marketplace. */
export const DatabaseScreensIndex = {
  ...artistAndLabelScreens,
  ...exploreScreens,
  ...marketplaceScreens,
  ...releaseScreens,
}
