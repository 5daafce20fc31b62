import { Pressable, View } from 'react-native'
import { IconButton } from '@/components/buttons/IconButton'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { CommonImage } from '@/components/images/CommonImage'
import { Text } from '@/components/primitives/Text'
import { ForSaleStrip } from '@/components/release/ForSaleStrip'
import { MarkChip } from '@/components/release/MarkChip'
import { useCardFrame } from '@/components/release/useCardFrame'
import { Images } from '@/constants/images'
import { translate } from '@/i18n/translate'
import { ThreeDotIcon } from '@/icons'
import { joined } from '@/utils/joined'
import { useMarksOf, type VersionRecord } from './versionRecords'

type ReleaseItemProps = {
  item: VersionRecord
  index?: number
  onPress: () => void
  openMenuSheet: () => void
  marketplaceClick: () => void
}

/** One version in the list of all versions of a master. */
export function ReleaseItem({ item, index, onPress, openMenuSheet, marketplaceClick }: ReleaseItemProps) {
  const colors = useThemeColors()
  const frame = useCardFrame()
  const testID = index === undefined ? 'release-item' : `release-item-${index}`
  const marks = useMarksOf(item)
  const labels = item.labels?.filter((label) => label?.labelRole === 'LABEL')
  // All versions of a master may have its title.
  const name = joined(', ', item.title, item.released, item.country, labels?.[0]?.catalogNumber)

  return (
    <View testID={testID} style={[frame, { marginHorizontal: 8, marginBottom: 8 }]}>
      <View style={{ flexDirection: 'row', alignItems: 'center' }}>
        <Pressable
          role="button"
          testID={`${testID}-details`}
          onPress={onPress}
          style={{ flex: 1, flexDirection: 'row', gap: 10, padding: 12, paddingEnd: 0 }}
        >
          <CommonImage
            source={item.images?.edges[0]?.node?.tiny?.sourceUrl}
            defaultSource={Images.DefaultRelease}
            style={{ width: 80, height: 80 }}
          />
          <View style={{ flex: 1, gap: 2 }}>
            <Text variant="F400S14" color="textPrimary" numberOfLines={2}>
              {item.title}
            </Text>
            <Line text={item.primaryArtists?.[0]?.displayName} />
            <Line text={joined(' • ', item.released, item.country)} />
            {labels?.map((label, place) => (
              <Line key={place} lines={1} text={joined(' — ', label?.displayName, label?.catalogNumber)} />
            ))}
            {item.formats?.map((format, place) => (
              <Line
                key={place}
                text={joined(', ', format?.name, format?.text, ...(format?.description ?? []))}
              />
            ))}
          </View>
          <View style={{ gap: 4 }}>
            <MarkChip list="collection" count={marks?.in_collection} />
            <MarkChip list="wantlist" count={marks?.in_wantlist} />
          </View>
        </Pressable>
        <IconButton
          label={joined(', ', translate('ActionsMenu'), name)}
          testID={`${testID}-actions-menu`}
          onPress={openMenuSheet}
        >
          <ThreeDotIcon width={16} height={16} color={colors.textPrimary} />
        </IconButton>
      </View>
      {item.blockedFromSale === false && (
        <ForSaleStrip
          title={name}
          testID={`${testID}-marketplace`}
          copies={item.copiesForSale}
          lowestPrice={item.lowestPrice?.converted}
          onPress={marketplaceClick}
        />
      )}
    </View>
  )
}

const Line = ({ text, lines = 2 }: { text?: string | null; lines?: number }) => (
  <Text variant="F400S12" color="textSecondary" numberOfLines={lines}>
    {text}
  </Text>
)
