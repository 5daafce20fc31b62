import { View } from 'react-native'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { Text } from '@/components/primitives/Text'
import { translate } from '@/i18n/translate'
import { formatCurrency } from '@/mirror/sanitizers'
import type { CollectionValue } from '@/state/records'

const columns = [
  { label: translate('Min'), key: 'minimum', align: 'left' },
  { label: translate('Median'), key: 'median', align: 'center' },
  { label: translate('Max'), key: 'maximum', align: 'right' },
] as const

/** The least, the middle and the highest value of a collection, joined by a line. */
export function CollectionValueBar({ value }: { value?: CollectionValue | null }) {
  const colors = useThemeColors()
  const amounts = columns.map((column) => ({
    ...column,
    amount: formatCurrency(value?.[column.key]) || '--',
  }))
  return (
    <View
      accessible
      role="img"
      aria-label={amounts.map(({ label, amount }) => `${label} ${amount}`).join(', ')}
      style={{ gap: 8 }}
    >
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 8 }}>
        {amounts.flatMap(({ label, key }, index) => [
          index > 0 && (
            <View key={`${key}-line`} style={{ flex: 1, height: 2, backgroundColor: colors.borderColor }} />
          ),
          <Text key={key} variant="F400S12" color="grey555555">
            {label}
          </Text>,
        ])}
      </View>
      <View style={{ flexDirection: 'row' }}>
        {amounts.map(({ key, amount, align }) => (
          <Text key={key} variant="F700S14" maxFontSizeMultiplier={1.6} flex={1} textAlign={align}>
            {amount}
          </Text>
        ))}
      </View>
    </View>
  )
}
