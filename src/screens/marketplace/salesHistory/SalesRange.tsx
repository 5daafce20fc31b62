import { View } from 'react-native'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { Text } from '@/components/primitives/Text'
import { translate } from '@/i18n/translate'
import type { Price, PriceHistory } from '@/state/records'
import { formatDate } from '@/utils/formatDate'

/** The last sale's date, and the lowest, median and highest price. */
export function SalesRange({ last_sale_date, min, median, max }: PriceHistory) {
  const colors = useThemeColors()
  const bar = <View style={{ flex: 1, height: 2, backgroundColor: colors.successMain }} />
  return (
    <View style={{ gap: 12 }}>
      <View
        style={{
          flexDirection: 'row',
          flexWrap: 'wrap',
          alignItems: 'center',
          justifyContent: 'space-between',
          columnGap: 8,
        }}
      >
        <Text variant="F500S18" accessibilityRole="header">
          {translate('SalesRange')}
        </Text>
        <Text variant="textSecondarySmall">
          {last_sale_date
            ? `${translate('LastSoldOn')} ${formatDate(last_sale_date, 'MMM DD, YYYY')}`
            : translate('LastSoldNever')}
        </Text>
      </View>
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 12 }}>
        <Column label={translate('Low')} price={min} align="left" />
        {bar}
        <Column label={translate('Median')} price={median} align="center" />
        {bar}
        <Column label={translate('High')} price={max} align="right" />
      </View>
    </View>
  )
}

const Column = ({
  label,
  price,
  align,
}: {
  label: string
  price?: Price
  align: 'left' | 'center' | 'right'
}) => (
  <View accessible style={{ gap: 2 }}>
    <Text variant="textSecondarySmall" textAlign={align}>
      {label}
    </Text>
    <Text variant="F700S16" textAlign={align}>
      {price?.formatted || '--'}
    </Text>
    {!!price?.curr_abbr && (
      <Text variant="textSecondarySmall" textAlign={align}>
        {price.curr_abbr}
      </Text>
    )}
  </View>
)
