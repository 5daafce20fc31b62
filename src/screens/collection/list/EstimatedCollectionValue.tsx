import { View } from 'react-native'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { Text } from '@/components/primitives/Text'
import { translate } from '@/i18n/translate'
import { formatCurrency } from '@/mirror/sanitizers'
import { CollectionValueBar } from '@/components/collection/CollectionValueBar'
import type { CollectionValue } from '@/state/records'

type EstimatedCollectionValueProps = {
  userCollectionMedianData: CollectionValue | null
  totalSelectedOptions: { count: number }
  selectedFolder: { id: number }
  /** "row" is for the list view, "column" for the covers. */
  layout: 'row' | 'column'
}

const entries = [
  { label: translate('Min'), key: 'minimum' },
  { label: translate('Median'), key: 'median' },
  { label: translate('Max'), key: 'maximum' },
] as const

/** What the whole collection is worth. Hidden only while both a filter and a folder narrow the list. */
export function EstimatedCollectionValue({
  userCollectionMedianData,
  totalSelectedOptions,
  selectedFolder,
  layout,
}: EstimatedCollectionValueProps) {
  const colors = useThemeColors()
  if (totalSelectedOptions.count !== 0 && selectedFolder.id !== 0) return null

  const isRow = layout === 'row'
  return (
    <View
      style={{
        gap: 12,
        marginTop: 8,
        marginBottom: 16,
        padding: 16,
        borderWidth: 1,
        borderRadius: 16,
        borderColor: colors.borderLight,
      }}
    >
      <View style={isRow && { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 4 }}>
        <Text variant="F700S14" flexGrow={1}>
          {translate('EstimatedCollectionValue')}
        </Text>
        <Text variant="F400S12" color="textSecondary">
          {translate('LastSales')}
        </Text>
      </View>
      {isRow ? (
        <CollectionValueBar value={userCollectionMedianData} />
      ) : (
        entries.map(({ label, key }) => (
          <View key={key}>
            <Text variant="F400S12" color="textSecondary">
              {label}
            </Text>
            <Text variant="F700S14">{formatCurrency(userCollectionMedianData?.[key]) || '--'}</Text>
          </View>
        ))
      )}
    </View>
  )
}
