import { Pressable } from 'react-native'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { Text } from '@/components/primitives/Text'
import { translate } from '@/i18n/translate'
import { ShoppingBagIcon } from '@/icons'
import { counted } from '@/utils/counted'
import { formatPrice } from '@/utils/formatPrice'
import { joined } from '@/utils/joined'

type ForSaleStripProps = {
  /** Names the release to screen readers, since each card of a list has a strip. */
  title: string | null | undefined
  copies: number | null | undefined
  lowestPrice?: { amount?: number | null; currency?: string | null } | null
  onPress?: () => void
  testID?: string
}

/**
 * "3 copies for sale, From $4.50" below a line, as the last child of a release's card; nothing without copies.
 * A record that lacks the figures gets them from `useCopiesForSale`.
 */
export function ForSaleStrip({ title, copies, lowestPrice, onPress, testID }: ForSaleStripProps) {
  const colors = useThemeColors()
  if (!copies) return null
  const count = `${counted(copies, 'copy', 'copies')} ${translate('ForSale')}`
  const price = lowestPrice?.amount ? formatPrice(lowestPrice.amount, lowestPrice.currency) : ''
  return (
    <Pressable
      role="button"
      aria-label={joined(', ', joined(' ', count, price && `${translate('From')} ${price}`), title)}
      testID={testID}
      onPress={onPress}
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        gap: 8,
        minHeight: 44,
        paddingHorizontal: 12,
        borderTopWidth: 1,
        borderColor: colors.borderLight,
      }}
    >
      <ShoppingBagIcon width={14} height={14} color={colors.textPrimary} />
      <Text variant="F400S12" flex={1}>
        <Text variant="F400S12" textDecorationLine="underline">
          {count}
        </Text>
        {/* Keeps this text apart from the next one, as it is in the spoken label. */}{' '}
      </Text>
      {!!price && (
        <Text
          variant="F400S10"
          color="lockedBlack"
          style={{ padding: 4, borderRadius: 2, backgroundColor: colors.yellow400 }}
        >
          {translate('From')}{' '}
          <Text variant="F700S12" color="lockedBlack">
            {price}
          </Text>
        </Text>
      )}
    </Pressable>
  )
}
