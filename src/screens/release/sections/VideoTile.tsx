import type { ReactNode } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { CommonImage } from '@/components/images/CommonImage'
import { Text } from '@/components/primitives/Text'
import { Images } from '@/constants/images'
import { YoutubeIcon } from '@/icons'
import { settings } from '@/platform/settings'
import type { Video } from '@/state/records'
import { getYouTubeVideoId } from '@/utils/getYouTubeVideoId'

/** The address of a video's still picture; none when the video's address has no plain id. */
export function videoStill(uri: string | null | undefined) {
  const id = getYouTubeVideoId(uri)
  return id && `${settings.videoStillHost}/vi/${id}/0.jpg`
}

/** 185 seconds are "3:05". */
export function videoLength(duration: number | null | undefined) {
  const seconds = Math.floor(Number(duration)) || 0
  return `${Math.floor(seconds / 60)}:${String(seconds % 60).padStart(2, '0')}`
}

type VideoTileProps = {
  video: Video
  /** Takes a whole row of the grid. */
  isLarge?: boolean
  hasWholeTitle?: boolean
  onPress: () => void
}

export function VideoTile({ video, isLarge, hasWholeTitle, onPress }: VideoTileProps) {
  return (
    <Pressable role="button" onPress={onPress} style={{ width: isLarge ? '100%' : '48%', gap: 4 }}>
      <View style={{ height: isLarge ? 200 : 104, marginBottom: 4 }}>
        <CommonImage
          source={videoStill(video.uri)}
          defaultSource={Images.DefaultRelease}
          resizeMode="cover"
          style={{ width: '100%', height: '100%', borderRadius: 4 }}
        />
        <View style={[StyleSheet.absoluteFill, { alignItems: 'center', justifyContent: 'center' }]}>
          <YoutubeIcon />
        </View>
      </View>
      <Text variant={hasWholeTitle ? 'F400S16' : 'F400S14LH18'} numberOfLines={hasWholeTitle ? undefined : 2}>
        {video.title}
      </Text>
      <Text variant="textSecondarySmall">{videoLength(video.duration)}</Text>
    </Pressable>
  )
}

/** Lays tiles out two to a row. */
export const VideoGrid = ({ children }: { children: ReactNode }) => (
  <View style={{ flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', rowGap: 16 }}>
    {children}
  </View>
)
