import type { Selection } from '@/components/filters/facetSelection'
import { ListingCard, openListing } from '@/components/marketplace/ListingCard'
import { SellerLine, WantsFromSeller } from '@/components/marketplace/SellerLine'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { translate } from '@/i18n/translate'
import type { MarketplaceItem } from '@/state/records'
import { titleCase } from '@/utils/textFunctions'
import { ExpandableText } from './ExpandableText'

type CopyRowProps = {
  item: MarketplaceItem
  showsRelease: boolean
  /** The keys of the long texts that are shown whole. */
  unfolded: Selection
  onToggle: (key: string) => void
}

export function CopyRow({ item, showsRelease, unfolded, onToggle }: CopyRowProps) {
  const total = item.total_price?.converted
  const offer = item.seller?.free_shipping_status?.free_shipping_description
  const texts = { comments: item.comments, offer: offer && `${translate('SellerOffer')}: ${offer}` }

  const open = () => {
    void logEvent(AnalyticsGeneralEventKey.LISTING_CLICK_RELEASE, { item_id: item.release_id })
    openListing(item)
  }
  const onPress = item.shipping_is_blocked ? null : open

  return (
    <ListingCard
      testID="copy-for-sale"
      item={item}
      onPress={onPress}
      release={showsRelease && (item.title_sort ? { title: titleCase(item.title_sort) } : {})}
      price={{ allowsOffers: item.allow_offers, total: total?.curr_abbr ? total.formatted : undefined }}
      showsEmptyGrades
    >
      <SellerLine seller={item.seller} />
      {Object.entries(texts).map(([name, text]) => {
        const key = `${item.id} ${name}`
        return (
          <ExpandableText
            key={name}
            text={text}
            isExpanded={unfolded.has(key)}
            onToggle={() => onToggle(key)}
            onPress={onPress}
          />
        )
      })}
      <WantsFromSeller item={item} />
    </ListingCard>
  )
}
