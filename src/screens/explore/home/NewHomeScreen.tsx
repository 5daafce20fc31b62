import { useEffect, useState } from 'react'
import { View } from 'react-native'
import { SectionBoundary } from '@/components/loading/SectionBoundary'
import { useIsFirstPaintDone } from '@/components/hooks/useIsFirstPaintDone'
import { openOnTab } from '@/components/routing/navigate'
import { openRelease } from '@/components/routing/openPage'
import { ROUTES } from '@/constants/routes'
import { translate } from '@/i18n/translate'
import { HomeHorizontalMediaList, type MediaItem } from './HomeHorizontalMediaList'
import { NewHomeFriendsSection } from '@/components/home/NewHomeFriendsSection'
import { NewHomeListsSection } from '@/components/home/NewHomeListsSection'
import { NewHomeProfileSection } from './NewHomeProfileSection'
import { NewHomePurchasesSection } from '@/components/home/NewHomePurchasesSection'
import { NewHomeScreenSkeleton } from './NewHomeScreenSkeleton'
import { NewHomeSellingSection } from '@/components/home/NewHomeSellingSection'
import { StaggerFadeIn } from './StaggerFadeIn'
import { useHomeData } from './useHomeData'
import { useUserProfile } from './useUserProfile'

/** How long the sections wait for the profile. */
const PROFILE_WAIT = 1500

/** The profile and one row of covers fill the screen of a phone. */
const FIRST_SECTIONS = 2

const openItem = ({ id }: MediaItem) => openRelease(id)

/** What the home shows to a signed-in user about themselves. */
export function NewHomeScreen({ userName }: { userName: string }) {
  const { profile, isLoading, isStale } = useUserProfile(userName)
  const { value, collection, wantlist, seller, purchases, activity, lists } = useHomeData(userName)
  const hasWaited = useHasWaited(PROFILE_WAIT)
  const isFirstPaintDone = useIsFirstPaintDone()
  if (isLoading && !hasWaited) return <NewHomeScreenSkeleton />

  const canSell = seller.data?.canSell ?? false
  const sections = {
    profile: (
      <NewHomeProfileSection
        userName={userName}
        profile={profile}
        collectionValue={value}
        isSeller={canSell}
      />
    ),
    collection: (
      <HomeHorizontalMediaList
        title={translate('Collection')}
        data={collection.data}
        isLoading={collection.isLoading}
        onAlbumPress={openItem}
        onSeeAllPress={() => openOnTab(ROUTES.COLLECTION_TAB, ROUTES.COLLECTION_RELEASE)}
      />
    ),
    wantlist: (
      <HomeHorizontalMediaList
        title={translate('Wantlist')}
        data={wantlist.data}
        isLoading={wantlist.isLoading}
        onAlbumPress={openItem}
        onSeeAllPress={() => openOnTab(ROUTES.WANTLIST_TAB, ROUTES.WANTLIST_RELEASE)}
      />
    ),
    selling: canSell && <NewHomeSellingSection profile={profile} />,
    purchases: <NewHomePurchasesSection purchases={purchases.data} />,
    friends: <NewHomeFriendsSection activity={activity.data} />,
    lists: <NewHomeListsSection lists={lists.data} userName={userName} />,
  }
  return (
    <View testID="new-home-screen-view">
      {Object.entries(sections)
        .slice(0, isFirstPaintDone ? undefined : FIRST_SECTIONS)
        .map(([name, section], index) => (
          // Content from the last visit appears at once; only new content fades in.
          <StaggerFadeIn key={name} index={index} durationMs={isStale ? 0 : undefined}>
            <SectionBoundary name={`NewHomeScreen|draw|${name}`}>{section}</SectionBoundary>
          </StaggerFadeIn>
        ))}
    </View>
  )
}

function useHasWaited(milliseconds: number) {
  const [hasWaited, setHasWaited] = useState(false)
  useEffect(() => {
    const timer = setTimeout(() => setHasWaited(true), milliseconds)
    return () => clearTimeout(timer)
  }, [milliseconds])
  return hasWaited
}
