import { Pressable, View } from 'react-native'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { CommonImage } from '@/components/images/CommonImage'
import { sentenceProps } from '@/components/primitives/accessibilityProps'
import { Text } from '@/components/primitives/Text'
import { useCopiesForSale } from '@/components/release/useCopiesForSale'
import { openCopiesForSale } from '@/components/routing/openPage'
import { Images } from '@/constants/images'
import { translate } from '@/i18n/translate'
import { ShoppingBagIcon } from '@/icons'
import type { Release } from '@/state/records'
import { counted } from '@/utils/counted'
import { formatPrice } from '@/utils/formatPrice'
import { joined } from '@/utils/joined'
import { andMore, firstLabel, releasedLine } from '../releaseTexts'

type ReleaseBlockProps = {
  release: Release
  releaseId: number
  onSell: () => void
}

/** The release in brief, with the ways to buy and to sell a copy. */
export function ReleaseBlock({ release, releaseId, onSell }: ReleaseBlockProps) {
  const { title, formats, labels } = release
  const colors = useThemeColors()
  // The release may have come before the user chose another currency, and does not say in which its price is.
  const { copies, lowestPrice } = useCopiesForSale(releaseId)
  const format = formats?.[0]
  return (
    <View style={{ gap: 12, paddingHorizontal: 16, paddingTop: 16 }}>
      <View style={{ flexDirection: 'row', gap: 12 }}>
        <CommonImage
          source={release.images?.[0]?.uri}
          defaultSource={Images.DefaultRelease}
          resizeMode="cover"
          style={{ width: 104, height: 104, borderRadius: 4 }}
        />
        <View style={{ flex: 1, gap: 4 }}>
          <Text variant="F500S14" numberOfLines={2}>
            {title}
          </Text>
          <Line text={format && `${format.name} • `} aside={release.artists?.[0]?.name} />
          <Line text={format?.descriptions?.join(', ')} aside={andMore(formats)} />
          <Line text={releasedLine(release)} />
          <Line text={firstLabel(release)} aside={andMore(labels)} />
        </View>
      </View>
      <View
        style={{
          flexDirection: 'row',
          flexWrap: 'wrap',
          gap: 8,
          paddingTop: 12,
          borderTopWidth: 1,
          borderColor: colors.borderLight,
        }}
      >
        <Action
          role="button"
          label={translate('ShopThisVersion')}
          spoken="Shop for this version"
          isFilled
          onPress={() => openCopiesForSale(releaseId)}
        />
        <Action
          role="link"
          label={translate('SellCopy')}
          spoken={joined(' of ', 'Sell a copy', title)}
          onPress={onSell}
        />
      </View>
      {!!copies && (
        <View style={{ flexDirection: 'row', alignItems: 'center', gap: 8, paddingBottom: 4 }}>
          <ShoppingBagIcon width={16} height={16} color={colors.textPrimary} />
          <Text variant="F400S14" color="textPrimary" flex={1}>
            {counted(copies, 'copy', 'copies')} for sale from
            {typeof lowestPrice?.amount === 'number' && (
              <Text variant="F700S14"> {formatPrice(lowestPrice.amount, lowestPrice.currency)}</Text>
            )}
          </Text>
        </View>
      )}
    </View>
  )
}

const Line = ({ text, aside }: { text?: string; aside?: string }) =>
  !!(text || aside) && (
    <Text variant="F400S12" color="textPrimary" numberOfLines={2}>
      {text}
      <Text variant="textSecondarySmall">{aside}</Text>
    </Text>
  )

type ActionProps = {
  role: 'button' | 'link'
  label: string
  spoken: string
  isFilled?: boolean
  onPress: () => void
}

function Action({ role, label, spoken, isFilled, onPress }: ActionProps) {
  const { textPrimary } = useThemeColors()
  return (
    <Pressable
      role={role}
      {...sentenceProps(spoken)}
      onPress={onPress}
      style={[
        {
          flexGrow: 1,
          minWidth: '48%',
          minHeight: 44,
          padding: 8,
          justifyContent: 'center',
          borderRadius: 22,
          borderWidth: 1,
          borderColor: textPrimary,
        },
        isFilled && { backgroundColor: textPrimary },
      ]}
    >
      <Text variant="F500S14" color={isFilled ? 'textPrimaryInverse' : 'textPrimary'} textAlign="center">
        {label}
      </Text>
    </Pressable>
  )
}
