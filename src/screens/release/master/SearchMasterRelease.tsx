import { View } from 'react-native'
import { useDebouncedCallback } from '@/components/hooks/useDebouncedCallback'
import { useSignedInName } from '@/components/hooks/useSignedInName'
import { TabScrollView } from '@/components/lists/TabScrollView'
import { Loader } from '@/components/loading/Loader'
import { Page } from '@/components/loading/Page'
import { SectionBox, WhenLoaded } from '@/components/release/SectionBox'
import { openScreen, useRouteParams } from '@/components/routing/navigate'
import { ROUTES } from '@/constants/routes'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { useGetMasterReleaseRecsQuery, useMasterReleaseListsQuery } from '@/core/graphqlDocuments'
import { logEvent } from '@/core/logEvent'
import { nodesOf } from '@/utils/nodesOf'
import { parseVellomiId } from '@/utils/parseVellomiId'
import { CreditsBlock } from '../sections/CreditsBlock'
import { ErrorCard } from '../sections/ErrorCard'
import { ListsBlock } from '../sections/ListsBlock'
import { RecommendationsBlock } from '../sections/RecommendationsBlock'
import { RecordHeader } from '../sections/RecordHeader'
import { TracksCreditsTabs } from '../sections/TracksCreditsTabs'
import { LatestForSale } from './LatestForSale'
import { MasterHeader } from './MasterHeader'
import { MasterReviews, useMasterReviews } from './MasterReviews'
import { MasterTracks } from './MasterTracks'
import { MasterVersions } from './MasterVersions'
import { MasterVideos } from './MasterVideos'
import { useMasterReleaseData } from './useMasterReleaseData'

/** The page of a master: what all versions of one recording share. */
export function SearchMasterRelease() {
  const { master_url = '', masterAlbumData, release_id } = useRouteParams(ROUTES.MASTER_RELEASE) ?? {}
  const userName = useSignedInName()
  const urlId = master_url.split('/').pop() ?? ''
  const vellomiId = parseVellomiId(urlId) ?? parseVellomiId(release_id)

  const data = useMasterReleaseData({ master_url, urlId, masterAlbumData, userName })
  const { masterRelease: master, mainReleaseData: mainRelease } = data.masterReleaseData
  const reviews = useMasterReviews(vellomiId)
  const lists = useMasterReleaseListsQuery({
    variables: { first: 5, vellomiId, orderBy: { direction: 'DESC', field: 'CREATED' } },
    fetchPolicy: 'no-cache',
    skip: !vellomiId,
  })
  const recommendations = useGetMasterReleaseRecsQuery({
    variables: { vellomiId: vellomiId ?? 0 },
    fetchPolicy: 'network-only',
    skip: !vellomiId,
  })

  const retry = () => {
    data.retry()
    for (const query of [reviews, lists, recommendations])
      if (query.error) void query.refetch().catch(() => {})
  }

  const openAllVersions = useDebouncedCallback(() => {
    void logEvent(AnalyticsGeneralEventKey.MASTER_CLICK_ALL_RELEASES, { item_id: masterAlbumData?.id })
    openScreen(ROUTES.MASTER_RELEASE_VERSIONS, { master_url, masterAlbumData })
  }, 1000)

  const header = <RecordHeader record={master} />
  if (!master)
    return (
      <Page header={header}>
        {data.loading ? <Loader /> : <ErrorCard error={data.parts.master.error} onRetry={retry} />}
      </Page>
    )

  return (
    <Page header={header}>
      <TabScrollView testID="master-page">
        <MasterHeader
          master={master}
          mainRelease={mainRelease}
          versionCount={data.masterReleaseVersionData.totalCount}
          sourceId={masterAlbumData?.id}
          onAllVersions={openAllVersions}
        />
        <View style={{ gap: 16, padding: 16 }}>
          <TracksCreditsTabs
            tracks={<MasterTracks master={master} mainRelease={mainRelease} />}
            credits={
              <WhenLoaded part={data.parts.mainRelease}>
                <CreditsBlock release={mainRelease} />
              </WhenLoaded>
            }
          />
          <MasterVersions data={data} onAllVersions={openAllVersions} />
          {!!userName && <LatestForSale data={data} onAllVersions={openAllVersions} />}
          <MasterReviews query={reviews} master={master} mainRelease={mainRelease} />
          <ListsBlock
            lists={lists.data?.masterRelease?.lists}
            record={master}
            type="masterRelease"
            Frame={SectionBox}
          />
          <MasterVideos
            master={master}
            videoListData={data.videoListData}
            isTripleFormat={data.isTripleFormat}
          />
          <RecommendationsBlock
            releases={nodesOf(recommendations.data?.masterRelease?.keyRelease?.recommendations)}
            event={AnalyticsGeneralEventKey.MASTER_CLICK_RECOMMENDATIONS}
            Frame={SectionBox}
          />
        </View>
      </TabScrollView>
    </Page>
  )
}
