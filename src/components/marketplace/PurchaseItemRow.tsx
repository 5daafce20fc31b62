import { openRelease } from '@/components/routing/openPage'
import { translate } from '@/i18n/translate'
import type { MarketplacePurchase, PurchaseItem } from '@/state/records'
import { formatPrice } from '@/utils/formatPrice'
import { shownAmount } from './MoneyRows'
import { SoldItemCard, type NotesFold } from './SoldItemCard'

type PurchaseItemRowProps = {
  item: PurchaseItem
  /** The purchase's whole shipping, which every row names. */
  shipping: MarketplacePurchase['shipping']
  /** Whether "Format - " stands before the format. */
  showsFormatLabel?: boolean
  gradesCaption?: string
  fold?: NotesFold
}

/** A bought copy. A tap opens its release. */
export function PurchaseItemRow({ item, shipping, gradesCaption, ...card }: PurchaseItemRowProps) {
  const { price, shipping_price, original_price } = item
  const withShipping = Number(price?.value ?? 0) + Number(shipping_price?.value ?? 0)
  return (
    <SoldItemCard
      {...card}
      description={item.description}
      thumbnail={item.thumbnail}
      grades={{ media: item.condition, sleeve: item.sleeve_condition, caption: gradesCaption }}
      price={shownAmount(price)}
      shipping={shownAmount(shipping)}
      about={original_price?.converted?.curr_abbr ? formatPrice(withShipping, price?.currency) : undefined}
      notes={[{ label: translate('SellerNotes'), text: item.comments }]}
      onPress={() => openRelease(item.release_id)}
    />
  )
}
