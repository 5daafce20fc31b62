import type { ReactNode } from 'react'
import { View } from 'react-native'
import { Text } from '@/components/primitives/Text'
import { translate } from '@/i18n/translate'
import type { MarketplaceItem } from '@/state/records'
import { formatPrice } from '@/utils/formatPrice'
import { joined } from '@/utils/joined'

export type PriceColumnProps = {
  price: string | undefined
  allowsOffers?: boolean
  /** Without it there is no shipping line; without an amount in it the line reads "+ shipping". */
  shipping?: { value?: number; formatted?: string }
  /** The ready amount for "about … total". */
  total?: string
  /** Further lines below. */
  children?: ReactNode
}

/** What a copy costs, set against the right edge. */
export function PriceColumn({ price, allowsOffers, shipping, total, children }: PriceColumnProps) {
  const cost = shipping?.value === 0 ? [translate('Free')] : ['+', shipping?.formatted]
  const lines = [
    allowsOffers && translate('orBestOffer'),
    shipping && joined(' ', ...cost, translate('shipping')),
    total && `${translate('about')} ${total} total`,
  ]
  return (
    <View style={{ maxWidth: '50%', alignItems: 'flex-end', gap: 4 }}>
      <Text variant="F500S20" color="textPrimary" textAlign="right">
        {price}
      </Text>
      {lines.map(
        (line) =>
          !!line && (
            <Text key={line} variant="textSecondarySmall" textAlign="right">
              {line}
            </Text>
          ),
      )}
      {children}
    </View>
  )
}

type Prices = Partial<Pick<MarketplaceItem, 'item_price' | 'shipping_price' | 'total_price'>>

/** Price plus shipping in the user's currency; nothing while the shipping or that currency is not known. */
export function listingTotal({ item_price, shipping_price, total_price }: Prices): string | undefined {
  const currency = total_price?.converted?.curr_abbr || item_price?.converted?.curr_abbr
  if (!currency || !item_price || typeof shipping_price?.value !== 'number') return undefined
  const total =
    total_price?.converted?.value ??
    (item_price.converted ?? item_price).value + (shipping_price.converted ?? shipping_price).value
  return total > 0 ? formatPrice(total, currency) : undefined
}
