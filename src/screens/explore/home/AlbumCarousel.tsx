import { FlatList, View } from 'react-native'
import { openRelease } from '@/components/routing/openPage'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { Album } from './Album'
import { HomeCarouselSkeleton } from './HomeCarouselSkeleton'
import { ListHeadline } from './ListHeadline'
import type { Spotlight } from './spotlights'

/** The releases of a spotlight, side by side; a placeholder until it has come. */
export function AlbumCarousel({ spotlight }: { spotlight: Spotlight | null }) {
  if (!spotlight) return <HomeCarouselSkeleton />

  const headline = spotlight.title.html
  const openAlbum = (id: number) => {
    void logEvent(AnalyticsGeneralEventKey.EXPLORE_CLICK_CAROUSEL_ITEM, {
      item_id: String(id),
      item_name: headline,
    })
    openRelease(id)
  }
  return (
    <View>
      <ListHeadline headline={spotlight.title} />
      <FlatList
        horizontal
        showsHorizontalScrollIndicator={false}
        testID={`discover-carousel-${headline.toLowerCase().replace(/\s+/g, '-')}`}
        nativeID={`carousel ${headline}`}
        contentContainerStyle={{ paddingHorizontal: 16, gap: 16 }}
        initialNumToRender={3}
        windowSize={11}
        data={spotlight.releases}
        keyExtractor={({ id }) => String(id)}
        renderItem={({ item, index }) => (
          <Album albumData={item} index={index} albumClickHandler={() => openAlbum(item.id)} />
        )}
      />
    </View>
  )
}
