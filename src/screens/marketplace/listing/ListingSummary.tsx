import { Pressable, View } from 'react-native'
import { CommonImage } from '@/components/images/CommonImage'
import { Text } from '@/components/primitives/Text'
import { openScreen } from '@/components/routing/navigate'
import { hasArtistPage, openArtist } from '@/components/routing/openPage'
import { Images } from '@/constants/images'
import { ROUTES } from '@/constants/routes'
import type { ArtistCredit, ListedRelease, Listing } from '@/state/records'
import { joined } from '@/utils/joined'
import { priceLine, totalLine } from './listingTexts'

/** The top of a listing's page: title, artists, cover and price. */
export function ListingSummary({ listing, artists }: { listing: Listing; artists?: ArtistCredit[] }) {
  const line = priceLine(listing)
  return (
    <View>
      <Text variant="F500S24" accessibilityRole="header">
        {listing.release.title}
      </Text>
      {/* The artists load later than the listing, so their row keeps its height. */}
      <View
        style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 4, minHeight: 44 }}
      >
        {artists?.map((artist, index) => (
          <ArtistName key={index} artist={artist} isLast={index === artists.length - 1} />
        ))}
      </View>
      <Cover release={listing.release} />
      {line && (
        <Text variant="F400S14" color="textSecondary" paddingBottom="xs">
          <Text variant="F700S24">{line.price}</Text> {line.shipping}
        </Text>
      )}
      <Text variant="F400S14" color="textSecondary" style={{ fontStyle: 'italic' }}>
        {totalLine(listing)}
      </Text>
    </View>
  )
}

function ArtistName({ artist, isLast }: { artist: ArtistCredit; isLast: boolean }) {
  const hasPage = hasArtistPage(artist)
  const name = (
    <Text variant="F400S16" color="textPrimary" textDecorationLine={hasPage ? 'underline' : 'none'}>
      {isLast ? artist.name : `${artist.name},`}
    </Text>
  )
  if (!hasPage) return name
  return (
    <Pressable
      role="link"
      onPress={() => openArtist(artist)}
      style={{ minHeight: 44, flexShrink: 1, justifyContent: 'center' }}
    >
      {name}
    </Pressable>
  )
}

const frame = { width: 280, maxWidth: '100%', aspectRatio: 1, alignSelf: 'center', marginBottom: 16 } as const
const filling = { width: '100%', height: '100%' } as const

function Cover({ release: { images, title } }: { release: ListedRelease }) {
  if (!images?.length)
    return (
      <View style={frame}>
        <CommonImage source={Images.DefaultLabel} resizeMode="cover" style={filling} />
      </View>
    )
  return (
    <Pressable
      role="button"
      aria-label={joined(' of ', 'Images', title)}
      onPress={() =>
        openScreen(ROUTES.IMAGE_GALLERY, { imageListData: images, imageLabel: title, selectedIndex: 0 })
      }
      style={frame}
    >
      <CommonImage source={images[0]?.uri} defaultSource={Images.DefaultLabel} style={filling} />
    </Pressable>
  )
}
