import { View } from 'react-native'
import { TextLink } from '@/components/buttons/TextLink'
import { CommonImage } from '@/components/images/CommonImage'
import { ImageSlider } from '@/components/images/ImageSlider'
import { TabScrollView } from '@/components/lists/TabScrollView'
import { ErrorView } from '@/components/loading/ErrorView'
import { Page } from '@/components/loading/Page'
import { Text } from '@/components/primitives/Text'
import { TabCard } from '@/components/release/TabCard'
import { openScreen, useRouteParams } from '@/components/routing/navigate'
import { VellomiEntity } from '@/constants/entityTypes'
import { Images } from '@/constants/images'
import { ROUTES } from '@/constants/routes'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { translate } from '@/i18n/translate'
import type { ArtistRecord } from '@/state/records'
import { ProfileText } from '../shared/ProfileText'
import { useDebouncedOpen } from '../shared/useDebouncedOpen'
import { ArtistForSale, ArtistLists } from './ArtistSections'
import { DiscographyTab } from './DiscographyTab'
import { LoadingSearchArtistAlbum } from './LoadingSearchArtistAlbum'
import { RelatedTab } from './RelatedTab'
import type { ArtistTab } from './searchArtistDataAPI'
import { useArtistPage, type ArtistPage } from './useArtistPage'
import { useDeferredEvents } from './useDeferredEvents'

/** The page of an artist: a person or a group. */
export function SearchArtistAlbum() {
  const page = useArtistPage(useRouteParams(ROUTES.SEARCH_ARTIST_ALBUM)?.resource_url ?? '')
  return (
    <Page hasCart>
      {page.isLoading ? (
        <LoadingSearchArtistAlbum />
      ) : page.artist ? (
        <Sections artist={page.artist} page={page} />
      ) : (
        <ErrorView error={page.error} onRetry={() => void page.load()} />
      )}
    </Page>
  )
}

function Sections({ artist, page }: { artist: ArtistRecord; page: ArtistPage }) {
  const { deferEvent, dragProps } = useDeferredEvents()
  const { id, name, realname, profile_html, members, groups } = artist
  const relation = members?.length ? 'members' : groups?.length ? 'groups' : undefined
  const tabs: ArtistTab[] = relation ? ['Release', 'Groups'] : ['Release']
  const titles = {
    Release: translate('Discography'),
    Groups: relation === 'members' ? 'Members' : 'In Groups',
  }

  const openProfile = useDebouncedOpen(() => {
    openScreen(ROUTES.FULL_PROFILE, { artistData: artist })
    deferEvent(() => logEvent(AnalyticsGeneralEventKey.ARTIST_RELEASES_CLICK_ARTIST, { item_id: id }))
  })

  return (
    <TabScrollView
      {...dragProps}
      testID="artist-page"
      showsVerticalScrollIndicator={false}
      contentContainerStyle={{ paddingBottom: 16 }}
    >
      <Pictures artist={artist} />
      <View style={{ gap: 16, padding: 16 }}>
        <View style={{ gap: 8 }}>
          <View style={{ justifyContent: 'center', gap: 4, minHeight: 60 }}>
            <Text role="heading" variant="F500S24" numberOfLines={2}>
              {name}
            </Text>
            {!!realname && realname !== name && (
              <Text variant="F400S16" color="textSecondary" numberOfLines={2}>
                {realname}
              </Text>
            )}
          </View>
          <ProfileText html={profile_html ?? ''} lineHeight={22} maxLines={5} />
          <TextLink
            label="View all artist details"
            onPress={openProfile}
            style={{ alignSelf: 'flex-start' }}
          />
        </View>
        <TabCard
          tabs={tabs}
          titleOf={(tab) => titles[tab]}
          selectedTab={page.openTab}
          onSelect={page.setOpenTab}
        >
          {relation && page.openTab === 'Groups' ? (
            <RelatedTab title={name} type={relation} entries={artist[relation] ?? []} />
          ) : (
            <DiscographyTab
              artist={artist}
              page={page}
              relatedCount={relation && artist[relation]?.length}
              deferEvent={deferEvent}
            />
          )}
        </TabCard>
        {page.forSale.items.length > 0 && <ArtistForSale artist={artist} {...page.forSale} />}
        <ArtistLists artist={artist} lists={page.lists} />
      </View>
    </TabScrollView>
  )
}

function Pictures({ artist: { id, name, images } }: { artist: ArtistRecord }) {
  if (images?.length)
    return (
      <ImageSlider
        imageListData={images}
        resizeMode="contain"
        imageLabel={name}
        imageVellomiEntity={VellomiEntity.Artist}
        logEventId={id}
      />
    )
  return (
    <View style={{ alignItems: 'center' }}>
      <CommonImage source={Images.photoLibrary} style={{ width: 72, height: 72, marginVertical: 40 }} />
      <Text variant="F400P14lh20">{translate('NoImagesAvailable')}</Text>
    </View>
  )
}
