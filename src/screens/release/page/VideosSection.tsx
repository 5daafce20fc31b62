import { TextLink } from '@/components/buttons/TextLink'
import { openScreen } from '@/components/routing/navigate'
import { ROUTES } from '@/constants/routes'
import { useAppDispatch } from '@/state/hooks'
import type { Release } from '@/state/records'
import { seeAll } from '@/utils/counted'
import { Section } from '../sections/Section'
import { VideoGrid, VideoTile } from '../sections/VideoTile'
import { playVideo } from '../videos/playVideo'

const SHOWN = 4

/** The first videos of a release; nothing when it has none. */
export function VideosSection({ release }: { release: Release }) {
  const dispatch = useAppDispatch()
  const { videos } = release
  if (!videos?.length) return null

  return (
    <Section title="Videos">
      <VideoGrid>
        {videos.slice(0, SHOWN).map((video, index) => (
          <VideoTile
            key={index}
            video={video}
            onPress={() => dispatch(playVideo(release, 'release', index))}
          />
        ))}
      </VideoGrid>
      {videos.length > SHOWN && (
        <TextLink
          label={seeAll(videos.length, 'videos')}
          onPress={() => openScreen(ROUTES.VIDEOS_LIST, { data: release, type: 'release' })}
        />
      )}
    </Section>
  )
}
