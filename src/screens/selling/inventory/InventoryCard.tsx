import { Pressable, View } from 'react-native'
import { Grades } from '@/components/marketplace/Grades'
import { ReleaseLines } from '@/components/marketplace/ReleaseLines'
import { Divider } from '@/components/primitives/Divider'
import { Text } from '@/components/primitives/Text'
import { useCardFrame } from '@/components/release/useCardFrame'
import { Images } from '@/constants/images'
import type { Listing } from '@/state/records'
import { useTheme } from '@/theme/ThemeProvider'
import { StatusPill, swappedIf } from '../facts'
import { sellersText } from '../form/listingEdit'
import { listingColors } from './listingColors'

/** One of the seller's own listings. */
export function InventoryCard({ item, onPress }: { item: Listing; onPress: () => void }) {
  const { isDark } = useTheme()
  const frame = useCardFrame()
  return (
    <Pressable
      role="link"
      testID="inventory-card"
      onPress={onPress}
      style={[frame, { gap: 12, padding: 12 }]}
    >
      <ReleaseLines
        {...item.release}
        placeholder={Images.DefaultLabel}
        showsFormatLabel={false}
        badge={<StatusPill status={item.status} {...swappedIf(isDark, listingColors(item.status))} />}
        remark={sellersText(item.comments)}
        noYear="-"
        dash="–"
        lines={1}
      />
      <Divider />
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 12 }}>
        <Grades media={item.condition} sleeve={item.sleeve_condition} showsEmpty />
        <View style={{ alignItems: 'flex-end', gap: 2 }}>
          <Text variant="F500S20">{item.original_price?.formatted}</Text>
          {!!item.allow_offers && <Text variant="textSecondarySmall">or best offer</Text>}
        </View>
      </View>
    </Pressable>
  )
}
