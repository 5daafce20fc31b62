import { useIsFocused } from '@react-navigation/native'
import { useState } from 'react'
import { ReportButton } from '@/components/buttons/ReportButton'
import { RandomCollectionItemModal } from '@/components/collection/RandomCollectionItemModal'
import { useSignedInName } from '@/components/hooks/useSignedInName'
import { TabScrollView } from '@/components/lists/TabScrollView'
import { Page } from '@/components/loading/Page'
import { useSellCopy } from '@/components/marketplace/useSellCopy'
import { BottomToast } from '@/components/notices/BottomToast'
import { useToast } from '@/components/notices/useToast'
import { openScreen, useRouteParams } from '@/components/routing/navigate'
import { ReportReleaseButtonClickHandler } from '@/components/routing/ReportReleaseButtonClickHandler'
import { ROUTES } from '@/constants/routes'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { translate } from '@/i18n/translate'
import { ScrobbleButton } from '@/media/lastFM/ScrobbleButton'
import { clearMasterReleaseVersions } from '@/state/actions/databasePages'
import { useAppDispatch } from '@/state/hooks'
import type { Release } from '@/state/records'
import { nodesOf } from '@/utils/nodesOf'
import { parseVellomiId } from '@/utils/parseVellomiId'
import { useOwnRating } from '@/components/release/useOwnRating'
import { CreditsBlock } from '../sections/CreditsBlock'
import { ErrorCard } from '../sections/ErrorCard'
import { ListsBlock } from '../sections/ListsBlock'
import { RecommendationsBlock } from '../sections/RecommendationsBlock'
import { RecordHeader } from '../sections/RecordHeader'
import { Section } from '../sections/Section'
import { TracksCreditsTabs } from '../sections/TracksCreditsTabs'
import { ActionButtons, BlockedState } from './ActionButtons'
import { CommunityStats } from './CommunityStats'
import { ForSaleSection } from './ForSaleSection'
import { ReleaseSimmer } from './ReleaseSimmer'
import { ReleaseSummary } from './ReleaseSummary'
import { ReviewsSection } from './ReviewsSection'
import { Tracklist, useTracklistView } from './Tracklist'
import { useReleasePage, type ReleasePageData } from './useReleasePage'
import { VideosSection } from './VideosSection'

/** The page of one release. */
export function SearchReleaseAlbum() {
  const { resource_url = '', release_id } = useRouteParams(ROUTES.SEARCH_RELEASE_ALBUM)
  const vellomiId = parseVellomiId(release_id) ?? parseVellomiId(resource_url.split('releases/')[1])
  // Nothing of one release may stay when the screen is given another.
  return <ReleasePage key={vellomiId} url={resource_url} vellomiId={vellomiId} />
}

function ReleasePage({ url, vellomiId }: { url: string; vellomiId: number | undefined }) {
  const page = useReleasePage(url, vellomiId)
  const { releaseData } = page
  const isFocused = useIsFocused()
  const title = releaseData?.title ? `Version of ${releaseData.title}` : undefined
  return (
    <Page header={<RecordHeader title={title} record={releaseData} />}>
      {page.isLoading && <ReleaseSimmer />}
      {page.hasFailed && <ErrorCard error={page.error} onRetry={page.retry} />}
      {releaseData && <Body release={releaseData} page={page} />}
      {isFocused && <RandomCollectionItemModal />}
    </Page>
  )
}

function Body({ release, page }: { release: Release; page: ReleasePageData }) {
  const dispatch = useAppDispatch()
  const username = useSignedInName()
  const rating = useOwnRating(release.id)
  const tracklistView = useTracklistView()
  const { toast, showToast } = useToast(5000)
  const { openSellForm } = useSellCopy(showToast)
  const [showNoMasterToast, setShowNoMasterToast] = useState(false)
  const { id, master_id, master_url, blocked_from_sale: isBlocked } = release
  const reviews = page.reviews.data?.reviews

  const withMaster = (open: (url: string) => void) => {
    if (!master_url) return setShowNoMasterToast((isShown) => !isShown)
    dispatch(clearMasterReleaseVersions())
    open(master_url)
  }
  const openMasterRelease = () => {
    void logEvent(AnalyticsGeneralEventKey.RELEASE_CLICK_MASTER, { item_id: id })
    withMaster((url) =>
      openScreen(ROUTES.MASTER_RELEASE, { master_url: url, masterAlbumData: null, release_id: master_id }),
    )
  }
  const openVersions = () =>
    withMaster((url) => {
      void logEvent(AnalyticsGeneralEventKey.RELEASE_CLICK_ALL_RELEASES, { item_id: id })
      openScreen(ROUTES.MASTER_RELEASE_VERSIONS, { master_url: url })
    })
  const openReleaseReviews = () =>
    openScreen(ROUTES.RELEASE_REVIEWS, {
      type: 'release',
      releaseId: id,
      releaseData: release,
      count: reviews?.totalCount ?? 0,
      selfRating: rating.value,
      initialReviews: nodesOf(reviews),
    })

  return (
    <>
      <TabScrollView showsVerticalScrollIndicator={false}>
        <ReleaseSummary release={release} previews={page.appleMusicTracks} onPressTitle={openMasterRelease} />
        <Section key={username}>
          {isBlocked ? (
            <BlockedState release={release} />
          ) : (
            <>
              <CommunityStats
                release={release}
                reviewCount={reviews?.totalCount ?? undefined}
                onOpenReviews={openReleaseReviews}
              />
              <ActionButtons
                release={release}
                forSale={page.forSale}
                onSell={() => openSellForm(id)}
                onOpenVersions={openVersions}
              />
            </>
          )}
        </Section>
        <Section>
          <TracksCreditsTabs
            tracks={
              <>
                <Tracklist tracks={release.tracklist ?? []} view={tracklistView} />
                <ScrobbleButton release={release} style={{ paddingHorizontal: 12 }} />
              </>
            }
            credits={<CreditsBlock release={release} />}
          />
        </Section>
        <ReviewsSection
          release={release}
          reviews={page.reviews}
          rating={rating}
          onOpenAll={openReleaseReviews}
        />
        {!isBlocked && username && (
          <ForSaleSection release={release} username={username} onOpenVersions={openVersions} />
        )}
        <VideosSection release={release} />
        <ListsBlock lists={page.lists} record={release} type="release" />
        {!isBlocked && (
          <RecommendationsBlock
            releases={page.recommendations}
            event={AnalyticsGeneralEventKey.RELEASE_CLICK_RECOMMENDATIONS}
            titleLines={3}
          />
        )}
        <ReportButton
          label={translate('ReportSuspiciousActivity')}
          onPress={() => ReportReleaseButtonClickHandler(id)}
        />
      </TabScrollView>
      {toast}
      {showNoMasterToast && (
        <BottomToast
          variant="error"
          message={translate('ThereIsNoMasterRelease')}
          removeAfter={3000}
          onPress={() => setShowNoMasterToast(false)}
        />
      )}
    </>
  )
}
