import type { ReactNode } from 'react'
import { Pressable, View } from 'react-native'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { Text } from '@/components/primitives/Text'
import { translate } from '@/i18n/translate'
import { PlusCircleIcon } from '@/icons'
import { row } from './Section'

export function AddReviewButton({ onPress }: { onPress: () => void }) {
  const { primaryMain } = useThemeColors()
  return (
    <Pressable
      role="button"
      onPress={onPress}
      style={[
        row,
        { alignSelf: 'center', minHeight: 44, paddingHorizontal: 16 },
        { borderWidth: 1, borderRadius: 24, borderColor: primaryMain },
      ]}
    >
      <PlusCircleIcon width={18} height={18} color={primaryMain} />
      <Text variant="F400P14lh20">{translate('AddAReview')}</Text>
    </Pressable>
  )
}

/** The background of a row of stars, light in both themes. Stars that take taps have their own padding. */
export function StarPill({ isPadded, children }: { isPadded?: boolean; children: ReactNode }) {
  const { greyF5F4ED } = useThemeColors()
  return (
    <View
      style={[
        { flexDirection: 'row', alignItems: 'center', borderRadius: 16, backgroundColor: greyF5F4ED },
        isPadded && { paddingHorizontal: 12, paddingVertical: 8 },
      ]}
    >
      {children}
    </View>
  )
}

export const RatingValue = ({ value }: { value: number }) => (
  <View accessible role="img" aria-label={`${value} ${translate('OutOf')}`}>
    <Text variant="F400S16">
      <Text fontWeight="700">{value}</Text> / 5
    </Text>
  </View>
)
