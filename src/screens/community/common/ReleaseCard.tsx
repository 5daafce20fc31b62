import type { ComponentProps } from 'react'
import { Pressable, View, type ImageRequireSource } from 'react-native'
import { IconButton } from '@/components/buttons/IconButton'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { CommonImage } from '@/components/images/CommonImage'
import { Text } from '@/components/primitives/Text'
import { ForSaleStrip } from '@/components/release/ForSaleStrip'
import { useCardFrame } from '@/components/release/useCardFrame'
import { translate } from '@/i18n/translate'
import { ThreeDotIcon } from '@/icons'
import { joined } from '@/utils/joined'
import type { processFormats } from '@/utils/processFormats'

export type ReleaseLines = {
  title?: string | null
  artist?: string | null
  yearLine: string
  labelLine: string
  formats: ReturnType<typeof processFormats>
}

type ReleaseCardProps = ReleaseLines & {
  thumb?: string | null
  defaultImage: ImageRequireSource
  /** Whether the lines below the title may take more than one line each. */
  wraps?: boolean
  forSale: Omit<ComponentProps<typeof ForSaleStrip>, 'title' | 'testID'>
  onPress: () => void
  onOpenMenu: () => void
  testID: string
}

/** A release in another user's collection, wantlist or contributions. */
export function ReleaseCard({ formats, wraps, forSale, testID, ...card }: ReleaseCardProps) {
  const colors = useThemeColors()
  const frame = useCardFrame()
  const numberOfLines = wraps ? undefined : 1
  return (
    <View testID={testID} style={[frame, { marginTop: 12 }]}>
      <Pressable
        role="button"
        testID={`${testID}-release`}
        onPress={card.onPress}
        style={{ flexDirection: 'row', alignItems: 'center', gap: 12, padding: 12, paddingEnd: 42 }}
      >
        <CommonImage
          source={card.thumb}
          defaultSource={card.defaultImage}
          style={{
            width: 80,
            height: 80,
            borderWidth: card.thumb ? 0.5 : 0,
            borderColor: colors.borderLight,
          }}
        />
        <View style={{ flex: 1, gap: 3 }}>
          <Text variant="F400S14" color="textPrimary" numberOfLines={1}>
            {card.title}
          </Text>
          <Text variant="textSecondarySmall">{card.artist}</Text>
          <Text variant="textSecondarySmall" numberOfLines={numberOfLines}>
            {card.yearLine}
          </Text>
          <Text variant="textSecondarySmall" numberOfLines={numberOfLines}>
            {card.labelLine}
          </Text>
          <Text variant="textSecondarySmall" numberOfLines={numberOfLines}>
            {formats.names}
            {!!formats.ffText && <Text style={{ fontStyle: 'italic' }}>{` — ${formats.ffText}`}</Text>}
            {!!formats.descriptions && ` – (${formats.descriptions})`}
          </Text>
        </View>
      </Pressable>
      <IconButton
        label={joined(', ', translate('ActionsMenu'), card.title)}
        testID={`${testID}-menu-button`}
        onPress={card.onOpenMenu}
        style={{ position: 'absolute', top: 30, end: 0 }}
      >
        <ThreeDotIcon width={30} height={18} color={colors.textPrimary} />
      </IconButton>
      <ForSaleStrip {...forSale} title={card.title} testID={`${testID}-marketplace-button`} />
    </View>
  )
}
