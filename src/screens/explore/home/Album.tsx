import { Pressable, View } from 'react-native'
import { CommonImage } from '@/components/images/CommonImage'
import { useFontScale } from '@/components/hooks/useFontScale'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { Text } from '@/components/primitives/Text'
import { Images } from '@/constants/images'
import { CameraIcon } from '@/icons'
import type { SpotlightRelease } from './spotlights'

const SIDE = 144

type AlbumProps = { albumData?: SpotlightRelease; albumClickHandler?: () => void; index?: number }

/** The tile of a spotlighted release. It grows with the text size of the phone. */
export function Album({ albumData, albumClickHandler, index }: AlbumProps) {
  const colors = useThemeColors()
  const side = SIDE * useFontScale()
  const { title, artist_name: artist = '', featured_media_url: picture } = albumData ?? {}
  return (
    <Pressable
      role="button"
      testID={`discover-album-card-${index}`}
      nativeID={`album card: ${title} ${artist}`}
      onPress={albumClickHandler}
      style={{ width: side }}
    >
      {picture ? (
        <CommonImage
          source={picture}
          defaultSource={Images.DefaultRelease}
          resizeMode="cover"
          style={{ width: side, height: side, borderRadius: 4 }}
        />
      ) : (
        <View
          style={{
            height: side,
            borderRadius: 4,
            alignItems: 'center',
            justifyContent: 'center',
            backgroundColor: colors.backgroundBackground1,
          }}
        >
          <CameraIcon />
        </View>
      )}
      {title && (
        <Text variant="F500S14" lineHeight={18} numberOfLines={1} marginTop="s">
          {title}
        </Text>
      )}
      <Text variant="F400S12" lineHeight={18} color="textSecondary" numberOfLines={1}>
        {artist}
      </Text>
    </Pressable>
  )
}
