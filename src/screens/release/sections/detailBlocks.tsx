import type { ReactNode } from 'react'
import { Pressable, View } from 'react-native'
import { CommonImage } from '@/components/images/CommonImage'
import { Text } from '@/components/primitives/Text'
import { useCardFrame } from '@/components/release/useCardFrame'
import { hasArtistPage, openArtist } from '@/components/routing/openPage'
import { Images } from '@/constants/images'
import { translate } from '@/i18n/translate'
import type { ArtistCredit } from '@/state/records'
import { row } from './Section'

// The parts of the pages behind "View more details".

export const Block = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={{ gap: 8 }}>
    <Text role="heading" variant="F500S18">
      {title}
    </Text>
    {children}
  </View>
)

export const Fact = ({ text, otherwise }: { text?: string | number; otherwise?: string }) => (
  <Text variant="F400S16" color={text ? 'textPrimary' : 'textSecondary'}>
    {text || otherwise}
  </Text>
)

export const useDetailCard = () => [useCardFrame(), row, { columnGap: 12, padding: 12 }]

/** Nothing without artists. */
export function ArtistsBlock({ artists }: { artists: readonly ArtistCredit[] | undefined }) {
  const card = useDetailCard()
  if (!artists?.length) return null
  return (
    <Block title={translate('Artists')}>
      {artists.map((artist, index) => (
        <Pressable
          key={index}
          role="button"
          disabled={!hasArtistPage(artist)}
          onPress={() => openArtist(artist)}
          style={card}
        >
          <CommonImage
            source={artist.thumbnail_url}
            defaultSource={Images.DefaultArtist}
            resizeMode="cover"
            style={{ width: 48, height: 48, borderRadius: 24 }}
          />
          <Text variant="F400S16" flex={1}>
            {artist.name}
          </Text>
        </Pressable>
      ))}
    </Block>
  )
}
