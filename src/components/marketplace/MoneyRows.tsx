import { View } from 'react-native'
import { Text } from '@/components/primitives/Text'
import { translate } from '@/i18n/translate'
import type { Identifier, MarketplacePurchase, Price, Tax } from '@/state/records'
import { formatCount } from '@/utils/formatCount'
import { formatDate } from '@/utils/formatDate'
import { capitalised } from '@/utils/textFunctions'

export type MoneyLine = { label: string; amount?: string | null }

type MoneyRowsProps = {
  /** Those that are false are left out. */
  rows: readonly (MoneyLine | false | null | undefined)[]
  total: MoneyLine
  /** What follows "about" below the total. */
  about?: string
  isAboutItalic?: boolean
}

/** The sums of a cart, a purchase or an order, with the total in bold. */
export function MoneyRows({ rows, total, about, isAboutItalic }: MoneyRowsProps) {
  return (
    <View style={{ gap: 8 }}>
      {rows.map((row, place) => row && <Row key={place} {...row} />)}
      <Row {...total} isBold />
      {!!about && (
        <Text variant="F400S14lh20" textAlign="right" style={isAboutItalic && { fontStyle: 'italic' }}>
          {`${translate('about')} ${about}`}
        </Text>
      )}
    </View>
  )
}

function Row({ label, amount, isBold }: MoneyLine & { isBold?: boolean }) {
  const variant = isBold ? 'F700S16' : 'F400P14lh20'
  return (
    <View accessible style={{ flexDirection: 'row', flexWrap: 'wrap', columnGap: 12 }}>
      <Text variant={variant} flexShrink={1}>
        {label}
      </Text>
      <Text variant={variant} textAlign="right" flexGrow={1} flexShrink={1}>
        {amount}
      </Text>
    </View>
  )
}

/** "Items (3)". */
export const itemsLabel = (count = 0) => `${capitalised(translate('Items'))} (${formatCount(count)})`

/** "Shipping (Standard)", or "Shipping" alone. */
export const shippingLabel = (method?: string | null) =>
  method ? `${translate('Shipping')} (${method})` : translate('Shipping')

/** An amount in the user's currency where the service has converted it, else in its own. */
export const shownAmount = (price: Partial<Pick<Price, 'formatted' | 'converted'>> | null | undefined) =>
  price?.converted?.formatted || price?.formatted || undefined

/** The sums of a purchase, with a row for each of its taxes, or for those given. */
export function PurchaseSums({ purchase, taxes }: { purchase: MarketplacePurchase; taxes?: readonly Tax[] }) {
  const { items, price, shipping, total } = purchase
  return (
    <MoneyRows
      rows={[
        { label: itemsLabel(items?.length), amount: shownAmount(price) },
        { label: shippingLabel(shipping?.method), amount: shownAmount(shipping) },
        ...(taxes ?? purchase.tax ?? []).map((tax) => ({
          label: tax.display_name ?? translate('Taxes'),
          amount: shownAmount(tax.price),
        })),
      ]}
      total={{ label: translate('OrderTotal'), amount: shownAmount(total) }}
      about={total?.converted?.formatted ? total.formatted : undefined}
    />
  )
}

/** The rows above the sums: "Order number", when it is given, and "Date created". */
export function OrderFacts({ id, created }: { id?: Identifier; created: string | undefined }) {
  return (
    <View style={{ gap: 8 }}>
      {id !== undefined && <Row label={translate('OrderNumber')} amount={String(id ?? '')} />}
      <Row label={translate('DateCreated')} amount={formatDate(created, 'MMM D[,] YYYY [|] hh:mm A')} />
    </View>
  )
}
