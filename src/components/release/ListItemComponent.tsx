import { Pressable, View, type ViewStyle } from 'react-native'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { CommonImage } from '@/components/images/CommonImage'
import { Foldable } from '@/components/markup/Foldable'
import { Text } from '@/components/primitives/Text'
import { ForSaleStrip } from '@/components/release/ForSaleStrip'
import { useCardFrame } from '@/components/release/useCardFrame'
import { useCopiesForSale } from '@/components/release/useCopiesForSale'
import { LinkHelper } from '@/components/routing/LinkHelper'
import { Images } from '@/constants/images'
import { ArrowLeftNewIcon, ExternalLinkIcon, ReadMoreArrowIcon } from '@/icons'
import type { ListEntry } from '@/state/records'
import { splitArtistTitle } from '@/utils/textFunctions'
import { isWebAddress } from '@/utils/isWebAddress'

type ListItemComponentProps = {
  item: ListEntry
  index?: number
  onPressItem: () => void
  onPressCopiesForSale: () => void
}

const row: ViewStyle = { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 44, padding: 12 }
const turned: ViewStyle = { transform: [{ rotate: '180deg' }] }
const COMMENT_HEIGHT = 5 * 20

/** An entry of a user's list: a release, master, artist or label, with the owner's comment. */
export function ListItemComponent({
  item,
  index,
  onPressItem,
  onPressCopiesForSale,
}: ListItemComponentProps) {
  const colors = useThemeColors()
  const frame = useCardFrame()
  const { type, id, comment, uri } = item
  const forSale = useCopiesForSale(type === 'release' ? id : undefined)

  const base = index === undefined ? 'discover-list-item' : `discover-list-item-${index}`
  const text = item.display_title ?? ''
  const { artist, title } =
    type === 'release' || type === 'master' ? splitArtistTitle(text) : { artist: '', title: text }
  const topBorder = { borderTopWidth: 1, borderColor: colors.borderLight }
  const arrow = <ReadMoreArrowIcon color={colors.textPrimary} />

  return (
    <View testID={base} style={[frame, { marginBottom: 12 }]}>
      <Pressable role="button" testID={`${base}-item`} onPress={onPressItem} style={row}>
        <CommonImage
          source={item.image_url}
          defaultSource={type === 'label' ? Images.DefaultLabel : Images.DefaultArtist}
          resizeMode="cover"
          style={{ width: 48, height: 48, borderRadius: type === 'artist' ? 24 : 4 }}
        />
        <Text variant="F500S14" lineHeight={18} numberOfLines={2} flex={1}>
          {title}
        </Text>
        <View style={turned}>
          <ArrowLeftNewIcon width={20} height={20} color={colors.textPrimary} />
        </View>
      </Pressable>
      {!!comment && (
        <View style={[topBorder, { paddingHorizontal: 12, paddingVertical: 8 }]}>
          <Foldable
            key={`${index} ${type} ${id}`}
            of={title}
            height={COMMENT_HEIGHT}
            more={{
              label: 'Read More',
              testID: `${base}-read-more`,
              icon: <View style={turned}>{arrow}</View>,
            }}
            less={{ label: 'Read Less', testID: `${base}-read-less`, icon: arrow }}
          >
            <Text variant="F400P14lh20">{comment}</Text>
          </Foldable>
        </View>
      )}
      {type === 'release' && (
        <ForSaleStrip
          {...forSale}
          title={title}
          testID={`${base}-copies-for-sale`}
          onPress={onPressCopiesForSale}
        />
      )}
      {type === 'master' && (
        <Pressable
          role="link"
          testID={`${base}-tracks-link`}
          onPress={() => isWebAddress(uri) && void LinkHelper(uri)}
          style={[row, topBorder, { gap: 6 }]}
        >
          <Text variant="F400S12" flexShrink={1}>
            Tracks: <Text textDecorationLine="underline">{artist}</Text>
          </Text>
          <ExternalLinkIcon width={12} height={12} color={colors.textPrimary} />
        </Pressable>
      )}
    </View>
  )
}
