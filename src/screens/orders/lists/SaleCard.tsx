import type { ReactNode } from 'react'
import { Pressable, View } from 'react-native'
import { CommonImage } from '@/components/images/CommonImage'
import { Text } from '@/components/primitives/Text'
import { useCardFrame } from '@/components/release/useCardFrame'
import { Images } from '@/constants/images'
import { PurchaseStatusIcon } from '@/constants/orderStatus'
import { useTheme } from '@/theme/ThemeProvider'
import { formatCount } from '@/utils/formatCount'

type CardItem = { thumbnail?: string; title?: string; subtitle?: string; onPress: () => void }

type SaleCardProps = {
  statusId: number | undefined
  status: string
  date: string
  /** The other side of the sale. */
  person: ReactNode
  total: string | undefined
  items: readonly CardItem[]
  /** Stands at the end of the first row. */
  action?: ReactNode
  onPress: () => void
  testID: string
}

const MAX_ITEMS = 4

/** A purchase or an order in its list. */
export function SaleCard({
  statusId,
  status,
  date,
  person,
  total,
  items,
  action,
  onPress,
  testID,
}: SaleCardProps) {
  const { colors } = useTheme()
  const frame = useCardFrame()
  return (
    // The whole card takes a tap. To screen readers and the keyboard its head stands for it, as buttons can't nest.
    <Pressable
      accessible={false}
      tabIndex={-1}
      onPress={onPress}
      style={[frame, { gap: 8, marginBottom: 12, padding: 12, borderRadius: 8, boxShadow: SHADOW }]}
    >
      <View style={{ flexDirection: 'row', alignItems: 'flex-start', gap: 8 }}>
        <Pressable role="button" testID={testID} onPress={onPress} style={{ flex: 1, gap: 6 }}>
          <View style={{ flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 32 }}>
            {PurchaseStatusIcon(statusId)}
            <Text variant="F400P14lh20" flex={1}>
              <Text fontWeight="700">{status}</Text>
              {date && ` on ${date}`}
            </Text>
          </View>
          <Text variant="F400P14lh20">{person}</Text>
          <Text variant="F700S16">{total}</Text>
        </Pressable>
        {action}
      </View>
      {items.slice(0, MAX_ITEMS).map((item, place) => (
        <Pressable
          key={place}
          role="button"
          onPress={item.onPress}
          style={[row, { borderColor: colors.borderLight }]}
        >
          <CommonImage
            source={item.thumbnail}
            defaultSource={Images.DefaultRelease}
            style={{ width: 48, height: 48, borderRadius: 4 }}
          />
          <View style={{ flex: 1, gap: 2 }}>
            <Text variant="F400S14LH18" numberOfLines={2}>
              {item.title}
            </Text>
            {!!item.subtitle && (
              <Text variant="textSecondarySmall" numberOfLines={2}>
                {item.subtitle}
              </Text>
            )}
          </View>
        </Pressable>
      ))}
      {items.length > MAX_ITEMS && (
        <Text
          variant="F400S14lh20"
          textAlign="center"
        >{`+ ${formatCount(items.length - MAX_ITEMS)} more `}</Text>
      )}
    </Pressable>
  )
}

const SHADOW = '0 1px 4px rgba(0, 0, 0, 0.1)'
const row = {
  flexDirection: 'row',
  alignItems: 'center',
  gap: 12,
  padding: 8,
  borderWidth: 1,
  borderRadius: 4,
} as const
