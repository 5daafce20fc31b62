import { View } from 'react-native'
import { PillButton } from '@/components/buttons/PillButton'
import { TextLink } from '@/components/buttons/TextLink'
import { useSignedInName } from '@/components/hooks/useSignedInName'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { Text } from '@/components/primitives/Text'
import { WhenLoaded } from '@/components/release/SectionBox'
import { openOnTab, openScreen } from '@/components/routing/navigate'
import { Images } from '@/constants/images'
import { ROUTES } from '@/constants/routes'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { translate } from '@/i18n/translate'
import { CollectionIcon, WantlistIcon } from '@/icons'
import { useQuery } from '@/mirror/useRealmContext'
import { clearArtistDiscography } from '@/state/actions/databasePages'
import { useAppDispatch } from '@/state/hooks'
import type { ArtistRecord } from '@/state/records'
import { nounFor } from '@/utils/counted'
import { formatCount } from '@/utils/formatCount'
import { artistOf, coverOf, openReleaseGroup } from '../shared/releaseGroups'
import { ReleaseRow } from '../shared/ReleaseRow'
import { useDebouncedOpen } from '../shared/useDebouncedOpen'
import type { ArtistPage } from './useArtistPage'
import type { DeferEvent } from './useDeferredEvents'

type DiscographyTabProps = {
  artist: ArtistRecord
  page: Pick<ArtistPage, 'counts' | 'releaseGroups'>
  /** How many members or groups the artist has. */
  relatedCount?: number
  deferEvent: DeferEvent
}

/** How much the artist has released, how much of it the user has, and the first few releases. */
export function DiscographyTab({
  artist,
  page: { counts, releaseGroups },
  relatedCount,
  deferEvent,
}: DiscographyTabProps) {
  const dispatch = useAppDispatch()
  const userName = useSignedInName()
  const openGroup = useDebouncedOpen((release: Parameters<typeof openReleaseGroup>[0]) => {
    openReleaseGroup(release)
    deferEvent(() => logEvent(AnalyticsGeneralEventKey.ARTIST_CLICK_RELEASE, { item_id: release.vellomiId }))
  })
  const openAll = useDebouncedOpen(() => {
    void logEvent(AnalyticsGeneralEventKey.ARTIST_CLICK_ALL_RELEASES, { item_id: artist.id })
    dispatch(clearArtistDiscography())
    openScreen(ROUTES.ARTIST_RELEASE, { searchArtistSuccess: artist })
  })

  return (
    <View style={{ gap: 12, padding: 16, paddingBottom: 8 }}>
      <View>
        {!!relatedCount && (
          <Text variant="F400P14lh20" textAlign="center">
            <Text fontWeight="700">{formatCount(relatedCount)}</Text> {nounFor(relatedCount, 'credit')}{' '}
            <Text color="textSecondary">on</Text>
          </Text>
        )}
        <CountsLine {...counts} />
        {!!userName && <OwnPills artist={artist} />}
      </View>
      <Text role="heading" variant="F500S16">
        {translate('Releases')}
      </Text>
      <WhenLoaded part={{ ...releaseGroups, hasFailed: releaseGroups.hasFailed && !releaseGroups.data }}>
        {releaseGroups.data?.map((release) => (
          <ReleaseRow
            key={release.vellomiId}
            cover={{ source: coverOf(release), placeholder: Images.DefaultLabel, size: 104 }}
            title={release.title}
            titleLines={2}
            lines={[artistOf(release), release.__typename]}
            onPress={() => openGroup(release)}
          />
        ))}
      </WhenLoaded>
      <TextLink label={translate('ViewFullDiscography')} onPress={openAll} />
    </View>
  )
}

/** Leaves out unknown counts. The line keeps its height while they load. */
const CountsLine = ({ release, version }: ArtistPage['counts']) => (
  <Text variant="F400P14lh20" textAlign="center" style={{ minHeight: 20 }}>
    {release !== undefined && (
      <>
        <Text fontWeight="700">{formatCount(release)}</Text> {nounFor(release, 'release')}
      </>
    )}
    {release !== undefined && version !== undefined && <Text color="textSecondary"> with </Text>}
    {version !== undefined && (
      <>
        <Text fontWeight="700">{formatCount(version)}</Text> {nounFor(version, 'version')}
      </>
    )}
  </Text>
)

function useOwnCount(table: 'CollectionItem' | 'WantlistItem', name: string) {
  const items = useQuery(table)
  return items.filter(({ release }) =>
    release?.primaryArtists.some(({ displayName }) => displayName === name),
  ).length
}

/** Links to the Collection and Wantlist tabs, filtered by this artist. */
function OwnPills({ artist: { id, name } }: { artist: ArtistRecord }) {
  const colors = useThemeColors()
  const pills = [
    {
      list: 'collection',
      count: useOwnCount('CollectionItem', name),
      Icon: CollectionIcon,
      open: () => {
        void logEvent(AnalyticsGeneralEventKey.ARTIST_CLICK_COLLECTION_ITEMS, { item_id: id })
        void logEvent(AnalyticsGeneralEventKey.COLLECTION_VIEW)
        openOnTab(ROUTES.COLLECTION_TAB, ROUTES.COLLECTION_RELEASE, { artist_name: name })
      },
    },
    {
      list: 'wantlist',
      count: useOwnCount('WantlistItem', name),
      Icon: WantlistIcon,
      open: () => {
        void logEvent(AnalyticsGeneralEventKey.ARTIST_CLICK_WANTLIST_ITEMS, { item_id: id })
        openOnTab(ROUTES.WANTLIST_TAB, ROUTES.WANTLIST_RELEASE, { artist_name: name, _nav_ts: Date.now() })
      },
    },
  ]
  return (
    <View style={{ flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-evenly' }}>
      {pills.map(
        ({ list, count, Icon, open }) =>
          count > 0 && (
            <PillButton
              key={list}
              close
              text={`${formatCount(count)} in ${list}`}
              frontIcon={<Icon width={12} height={12} color={colors.white} />}
              onPress={open}
              style={{ gap: 6, minHeight: 36, marginTop: 12 }}
              textStyle={{ fontWeight: '700' }}
            />
          ),
      )}
    </View>
  )
}
