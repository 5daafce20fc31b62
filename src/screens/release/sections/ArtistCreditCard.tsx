import { Pressable } from 'react-native'
import { CommonImage } from '@/components/images/CommonImage'
import { Text } from '@/components/primitives/Text'
import { Images } from '@/constants/images'
import type { ArtistCredit } from '@/state/records'
import { row } from './Section'
import { useArtistThumbnail } from './useArtistThumbnail'

type ArtistCreditCardProps = { artist?: ArtistCredit | null; index?: number; onPress: () => void }

/** A credited artist, with the name that the release prints before the artist's own. */
export function ArtistCreditCard({ artist, index, onPress }: ArtistCreditCardProps) {
  const picture = useArtistThumbnail(artist?.resource_url)
  if (!artist) return null
  return (
    <Pressable
      role="button"
      testID={index === undefined ? 'artist-credit-card' : `artist-credit-card-${index}`}
      onPress={onPress}
      style={[row, { columnGap: 12, paddingHorizontal: 12, paddingVertical: 8 }]}
    >
      <CommonImage
        source={picture}
        defaultSource={Images.DefaultArtist}
        resizeMode="cover"
        style={{ width: 48, height: 48, borderRadius: 24 }}
      />
      <Text variant="F400P14lh20" flex={1}>
        {artist.anv && artist.name ? `${artist.anv} [${artist.name}]` : artist.anv || artist.name}
      </Text>
    </Pressable>
  )
}
