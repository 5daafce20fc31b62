import { useState } from 'react'
import { Modal, Pressable, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { IconButton } from '@/components/buttons/IconButton'
import { useBackButton } from '@/components/hooks/useBackButton'
import { useSideInsets } from '@/components/hooks/useSideInsets'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { CommonImage } from '@/components/images/CommonImage'
import { ErrorNotice } from '@/components/loading/ErrorNotice'
import { Text } from '@/components/primitives/Text'
import { translate } from '@/i18n/translate'
import { CloseIcon } from '@/icons'
import { manageStopSoundTrack, manageVideoPlayTrack, manageVideoStopTrack } from '@/state/actions/player'
import { useAppDispatch } from '@/state/hooks'
import type { PlayingRecord, Video } from '@/state/records'
import { getYouTubeVideoId } from '@/utils/getYouTubeVideoId'
import { videoLength, videoStill } from '@/utils/videos'
import { detailLines } from './detailLines'
import { EmbeddedPlayer } from './EmbeddedPlayer'

const PLAYER_HEIGHT = 245

type VideoPlayerProps = {
  /** The selected video. */
  release: Partial<Video>
  /** The release or master whose videos are listed. */
  playingVideoData: PlayingRecord
  videoIndex: number
}

const stayOpen = () => {}

/** A video above the whole app, with the record's other videos. Only "Close" ends it. */
export function VideoPlayer({ release: video, playingVideoData: record }: VideoPlayerProps) {
  const dispatch = useAppDispatch()
  const colors = useThemeColors()
  const { top, bottom } = useSafeAreaInsets()
  const sides = useSideInsets()
  const { width, height } = useWindowDimensions()
  const isTurned = width > height
  useBackButton(true, stayOpen)

  // React renders once for all three, so the overlay stays.
  function playVideo(picked: Video) {
    dispatch(manageStopSoundTrack())
    dispatch(manageVideoStopTrack())
    dispatch(manageVideoPlayTrack(picked))
  }

  return (
    <Modal
      visible
      animationType="slide"
      aria-label={video.title}
      statusBarTranslucent
      navigationBarTranslucent
      supportedOrientations={['portrait', 'landscape']}
      onRequestClose={stayOpen}
    >
      <View style={[sides, { flex: 1, paddingTop: top, backgroundColor: colors.backgroundDefault }]}>
        <View style={[styles.header, { borderColor: colors.borderLight }]}>
          <Text variant="F700S16" lineHeight={22} role="heading" flex={1} numberOfLines={2}>
            {video.title}
          </Text>
          <IconButton
            testID="video-player-close-button"
            label={translate('Close')}
            onPress={() => dispatch(manageVideoStopTrack())}
          >
            <CloseIcon color={colors.textPrimary} />
          </IconButton>
        </View>

        {/* The player keeps its place in this tree when the phone is turned, and so plays on. */}
        <View style={{ flex: 1, flexDirection: isTurned ? 'row' : 'column' }}>
          {!isTurned && <Details record={record} />}
          {video.uri ? (
            <View style={isTurned ? { width: '55%', paddingBottom: bottom } : { height: PLAYER_HEIGHT }}>
              <ResumingPlayer key={video.uri} video={video} />
            </View>
          ) : null}
          <ScrollView style={{ flex: 1 }} contentContainerStyle={{ paddingBottom: bottom }}>
            {isTurned && <Details record={record} />}
            {record.videos?.map((entry, index) => (
              <VideoRow
                key={index}
                video={entry}
                number={index + 1}
                isCurrent={entry.title === video.title}
                onPress={() => playVideo(entry)}
              />
            ))}
          </ScrollView>
        </View>
      </View>
    </Modal>
  )
}

/** One video. A player that has to be created again resumes where the last one stopped. */
function ResumingPlayer({ video }: { video: Partial<Video> }) {
  const videoId = getYouTubeVideoId(video.uri)
  const [start, setStart] = useState(0)
  const [hasFailed, setFailed] = useState(false)

  if (!videoId || hasFailed)
    return (
      <View style={{ flex: 1, justifyContent: 'center', padding: 16 }}>
        <ErrorNotice
          message={translate('VideoFailed')}
          onRetry={videoId ? () => setFailed(false) : undefined}
        />
      </View>
    )
  return (
    <View style={{ flex: 1, backgroundColor: 'black' }}>
      <EmbeddedPlayer
        videoId={videoId}
        title={video.title ?? videoId}
        start={start}
        onHalt={setStart}
        onFailure={() => setFailed(true)}
      />
    </View>
  )
}

function Details({ record }: { record: PlayingRecord }) {
  const [artist, ...lines] = detailLines(record)
  return (
    <View style={styles.details}>
      <CommonImage source={record.images?.[0]?.uri} resizeMode="cover" style={{ width: 80, height: 80 }} />
      <View style={{ flex: 1, gap: 2 }}>
        <Text variant="F700S16" lineHeight={22} numberOfLines={1}>
          {artist}
        </Text>
        {lines.map((line, index) => (
          <Text key={index} variant="F400P14lh20" color="textSecondary" numberOfLines={1}>
            {line}
          </Text>
        ))}
      </View>
    </View>
  )
}

type VideoRowProps = { video: Video; number: number; isCurrent: boolean; onPress: () => void }

function VideoRow({ video, number, isCurrent, onPress }: VideoRowProps) {
  const colors = useThemeColors()
  const weight = { fontWeight: isCurrent ? '600' : '400' } as const
  const duration = videoLength(video.duration)
  return (
    <Pressable
      role="button"
      aria-current={isCurrent}
      onPress={onPress}
      style={[styles.row, { borderColor: colors.borderLight }]}
    >
      <Text variant="F400P14lh20" color="textSecondary">
        {number}
      </Text>
      <CommonImage source={videoStill(video.uri)} style={{ width: 80, height: 48 }} />
      <Text variant="F400P14lh20" flex={1} style={weight}>
        {video.title}
      </Text>
      <Text variant="F400P14lh20" style={weight}>
        {duration}
      </Text>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    padding: 4,
    paddingStart: 16,
    borderBottomWidth: 1,
  },
  details: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 16,
    paddingVertical: 12,
  },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 16,
    paddingVertical: 8,
    borderBottomWidth: 1,
  },
})
