import type { ReactNode } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { CommonImage } from '@/components/images/CommonImage'
import { Text } from '@/components/primitives/Text'
import { Images } from '@/constants/images'
import { YoutubeIcon } from '@/icons'
import type { Video } from '@/state/records'
import { videoLength, videoStill } from '@/utils/videos'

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
