import { Pressable, View } from 'react-native'
import { CommonImage } from '@/components/images/CommonImage'
import { IconButton } from '@/components/buttons/IconButton'
import { Text } from '@/components/primitives/Text'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { ForSaleStrip } from '@/components/release/ForSaleStrip'
import { useCardFrame } from '@/components/release/useCardFrame'
import { useCopiesForSale } from '@/components/release/useCopiesForSale'
import { Images } from '@/constants/images'
import { translate } from '@/i18n/translate'
import { ThreeDotIcon } from '@/icons'
import type { SearchResult } from '@/state/records'
import { joined } from '@/utils/joined'
import { splitArtistTitle } from '@/utils/textFunctions'

type GenreReleaseCardProps = {
  item: SearchResult
  albumClickHandler: () => void
  copiesForSaleHandler?: () => void
  /** Without it the card has no menu button. */
  openMenuSheet?: () => void
}

/** A release in a list of the database, with what copies of it cost. */
export function GenreReleaseCard({
  item,
  albumClickHandler,
  copiesForSaleHandler,
  openMenuSheet,
}: GenreReleaseCardProps) {
  const colors = useThemeColors()
  const frame = useCardFrame()
  const forSale = useCopiesForSale(item.id)

  const { artist, title } = splitArtistTitle(item.title ?? '')
  const labels = [item.label ?? []].flat().join(', ')
  const yearAndLabels = joined(' • ', Number(item.year), labels)
  const formats = item.formats?.map(({ name, descriptions }) => joined(' • ', name, descriptions?.join(', ')))
  return (
    <View style={[frame, { marginBottom: 12, borderColor: colors.borderBase }]}>
      <Pressable
        role="button"
        onPress={albumClickHandler}
        style={{ flexDirection: 'row', alignItems: 'center', gap: 12, padding: 12, paddingEnd: 42 }}
      >
        <CommonImage
          source={item.thumb}
          defaultSource={Images.DefaultRelease}
          style={{ width: 80, height: 80 }}
        />
        <View style={{ flex: 1, gap: 4 }}>
          <Text variant="F400S14" color="textPrimary" numberOfLines={1}>
            {title}
          </Text>
          {[artist, yearAndLabels, formats?.join(', ')].map((line, index) => (
            <Text key={index} variant="F400S12" color="grey6C6B68" numberOfLines={1}>
              {line}
            </Text>
          ))}
        </View>
      </Pressable>
      {openMenuSheet && (
        <IconButton
          label={joined(', ', translate('ActionsMenu'), title)}
          onPress={openMenuSheet}
          style={{ position: 'absolute', top: 30, end: 0 }}
        >
          <ThreeDotIcon width={30} height={18} color={colors.grey6C6B68} />
        </IconButton>
      )}
      <ForSaleStrip {...forSale} title={title} onPress={copiesForSaleHandler} />
    </View>
  )
}
