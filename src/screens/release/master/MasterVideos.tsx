import { View } from 'react-native'
import { TextLink } from '@/components/buttons/TextLink'
import { useDebouncedCallback } from '@/components/hooks/useDebouncedCallback'
import { SectionBox, useTopBorder } from '@/components/release/SectionBox'
import { openScreen } from '@/components/routing/navigate'
import { ROUTES } from '@/constants/routes'
import { translate } from '@/i18n/translate'
import { useAppDispatch } from '@/state/hooks'
import type { Master } from '@/state/records'
import { seeAll } from '@/utils/counted'
import { VideoGrid, VideoTile } from '../sections/VideoTile'
import { playVideo } from '../videos/playVideo'
import type { MasterReleaseData } from './useMasterReleaseData'

const SHOWN = 4

type MasterVideosProps = Pick<MasterReleaseData, 'videoListData' | 'isTripleFormat'> & { master: Master }

/** The first videos of a master; nothing without any. */
export function MasterVideos({ master, videoListData, isTripleFormat }: MasterVideosProps) {
  const dispatch = useAppDispatch()
  const topBorder = useTopBorder()
  const play = useDebouncedCallback((index: number) => dispatch(playVideo(master, 'master', index)), 1000)
  const videos = master.videos ?? []
  if (!videos[0]) return null

  return (
    <SectionBox title={translate('Videos')}>
      <View style={{ padding: 12 }}>
        <VideoGrid>
          {isTripleFormat && <VideoTile video={videos[0]} isLarge onPress={() => play(0)} />}
          {videoListData.slice(0, SHOWN).map((video, place) => (
            <VideoTile key={place} video={video} onPress={() => play(videos.indexOf(video))} />
          ))}
        </VideoGrid>
      </View>
      <TextLink
        label={seeAll(videos.length, 'videos')}
        aria-label="See all videos"
        onPress={() => openScreen(ROUTES.VIDEOS_LIST, { data: master, type: 'master' })}
        style={topBorder}
      />
    </SectionBox>
  )
}
