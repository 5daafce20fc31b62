// React Native's own `Text`, which is faster: each typed letter renders a screenful of these cards.
import { Pressable, Text, View } from 'react-native'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { CommonImage } from '@/components/images/CommonImage'
import { ForSaleStrip } from '@/components/release/ForSaleStrip'
import { Images } from '@/constants/images'
import { translate } from '@/i18n/translate'
import { ThreeDotIcon } from '@/icons'
import type { WantlistRelease } from '@/mirror/schema'
import { joined } from '@/utils/joined'
import { processFormats } from '@/utils/processFormats'
import { titleCase } from '@/utils/textFunctions'
import { useWantlistCardStyle } from './wantlistCardStyle'

type WantlistReleaseCardProps = {
  item: WantlistRelease
  index: number
  titleLines?: number
  minHeight?: number
  onPress: () => void
  onHandleMarketplaceNav: () => void
  onOpenMenuSheet: () => void
}

/** One wanted release, with its copies for sale. */
export function WantlistReleaseCard({
  item,
  index,
  titleLines = 1,
  minHeight,
  onPress,
  onHandleMarketplaceNav,
  onOpenMenuSheet,
}: WantlistReleaseCardProps) {
  const colors = useThemeColors()
  const styles = useWantlistCardStyle()
  const testID = `wantlist-card-${index}`
  const [label] = item.labels
  const { names, ffText, descriptions } = processFormats(item.formats)

  return (
    <View testID={testID} style={styles.card}>
      <Pressable
        role="button"
        testID={`${testID}-release`}
        onPress={onPress}
        style={[styles.release, { minHeight }]}
      >
        <CommonImage
          source={item.images?.edges[0]?.node?.thumbnail?.sourceUrl}
          defaultSource={Images.DefaultRelease}
          resizeMode="contain"
          style={styles.cover}
        />
        <View style={styles.wantTitleView}>
          <Text numberOfLines={titleLines} style={styles.title}>
            {titleCase(item.title)}
          </Text>
          <Text numberOfLines={1} style={styles.wantTextDetails}>
            {titleCase(item.primaryArtists.map(({ displayName }) => displayName).join(', '))}
          </Text>
          <Text numberOfLines={2} style={styles.wantTextDetails}>
            {joined(' • ', item.released, item.country)}
          </Text>
          <Text numberOfLines={2} style={styles.wantTextDetails}>
            {titleCase(joined(' – ', label?.displayName, label?.catalogNumber))}
          </Text>
          <Text numberOfLines={2} style={[styles.wantTextDetails, styles.wantTextColor]}>
            {titleCase(names)}
            {!!ffText && <Text style={styles.freeText}>{titleCase(`, ${ffText}`)}</Text>}
            {!!descriptions && titleCase(` – (${descriptions})`)}
          </Text>
        </View>
      </Pressable>
      <Pressable
        role="button"
        aria-label={joined(', ', translate('ActionsMenu'), item.title)}
        testID={`${testID}-menu-button`}
        onPress={onOpenMenuSheet}
        style={styles.menu}
      >
        <ThreeDotIcon width={30} height={18} color={colors.secondaryMainInverse} />
      </Pressable>
      <ForSaleStrip
        title={item.title}
        testID={`${testID}-marketplace-button`}
        copies={item.copiesForSale}
        lowestPrice={item.lowestForSalePrice?.converted}
        onPress={onHandleMarketplaceNav}
      />
    </View>
  )
}
