import { FlatList, View } from 'react-native'
import { SectionBoundary } from '@/components/loading/SectionBoundary'
import { useIsFirstPaintDone } from '@/components/hooks/useIsFirstPaintDone'
import { translate } from '@/i18n/translate'
import { AlbumCarousel } from './AlbumCarousel'
import { BlogCard } from './BlogCard'
import { getBlogPost } from './blogPosts'
import { ListHeadline } from './ListHeadline'
import { getCarouselsListing, spotlightKey, takeFirstSpotlight } from './spotlights'
import { StaggerFadeIn } from './StaggerFadeIn'
import { useCachedQuery } from './useCachedQuery'

const blogHeadline = {
  html: translate('LatestVorpArticles'),
  runs: [{ text: translate('LatestVorpArticles') }],
}

const useSpotlight = (carousel: 1 | 2 | 3, load?: typeof takeFirstSpotlight) =>
  useCachedQuery(spotlightKey(carousel), load ?? (() => getCarouselsListing(carousel)), {
    fingerprint: `DiscoverLanding|loadHomeData|carousel${carousel}`,
  })

/** What the editors have chosen for everybody: three spotlights and the latest articles of the blog. */
export function HomeScreenAlbums() {
  const spotlights = [useSpotlight(1, takeFirstSpotlight), useSpotlight(2), useSpotlight(3)]
  // Passing `getBlogPost` itself would load its HTTP client before the first paint.
  const blog = useCachedQuery('home:blog', () => getBlogPost(), {
    fingerprint: 'DiscoverLanding|getBlogPostContent',
  })
  // The first paint waits for one spotlight only; the rest follows right after it.
  const showsRest = useIsFirstPaintDone()

  const sections = [
    ...spotlights.map(({ data, isLoading, isStale }, index) => ({
      key: `carousel-${index + 1}`,
      isStale,
      content: (index === 0 || showsRest) && (isLoading || data?.releases?.length) && (
        <AlbumCarousel spotlight={data} />
      ),
    })),
    {
      key: 'blog',
      isStale: blog.isStale,
      content: showsRest && blog.data?.length && (
        <View>
          <ListHeadline headline={blogHeadline} />
          <FlatList
            horizontal
            showsHorizontalScrollIndicator={false}
            contentContainerStyle={{ paddingHorizontal: 16, gap: 16 }}
            initialNumToRender={2}
            windowSize={5}
            data={blog.data}
            keyExtractor={({ link }) => link}
            renderItem={({ item }) => <BlogCard post={item} />}
          />
        </View>
      ),
    },
  ].filter(({ content }) => content)

  return (
    <View testID="home-screen-albums-view">
      {sections.map(({ key, isStale, content }, index) => (
        <StaggerFadeIn key={key} index={index} durationMs={isStale ? 0 : undefined}>
          <SectionBoundary name={`HomeScreenAlbums|draw|${key}`}>{content}</SectionBoundary>
        </StaggerFadeIn>
      ))}
    </View>
  )
}
