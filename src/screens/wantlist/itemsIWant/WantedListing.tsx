import { Pressable } from 'react-native'
import { ListingCard } from '@/components/marketplace/ListingCard'
import { FreeShippingBand, SellerLine, WantsFromSeller } from '@/components/marketplace/SellerLine'
import { openScreen } from '@/components/routing/navigate'
import { Images } from '@/constants/images'
import { ROUTES } from '@/constants/routes'
import { translate } from '@/i18n/translate'
import type { MarketplaceItem } from '@/state/records'
import { formatPrice } from '@/utils/formatPrice'

/** Price and shipping in the user's currency; what is not known counts as nothing. */
function totalOf({ item_price, shipping_price }: MarketplaceItem) {
  const price = item_price?.converted
  if (!price?.curr_abbr) return undefined
  return formatPrice((price.value ?? 0) + (shipping_price?.converted?.value ?? 0), price.curr_abbr)
}

/** A copy for sale of a wanted release; nothing for one without a price. */
export function WantedListing({ item }: { item: MarketplaceItem }) {
  if (!item.item_price) return null
  const { release, seller } = item
  const open = () => openScreen(ROUTES.RELEASE_MARKETPLACE_LISTING, { item, isFromWantlist: true })
  return (
    <ListingCard
      item={item}
      testID="wanted-listing"
      onPress={open}
      release={{
        ...release,
        ...(release?.catno && { catalog_number: release.catno }),
        thumbnail: item.thumbnail,
        placeholder: Images.DefaultSellerPlaceholder,
        showsFormatLabel: false,
      }}
      gradesCaption={translate('ItemDetails')}
      showsEmptyGrades
      price={{
        allowsOffers: item.allow_offers,
        shipping: { formatted: item.shipping_price?.formatted },
        total: totalOf(item),
      }}
      shipsFrom={{ caption: 'Shipsfrom', isShort: true }}
    >
      {/* For the thumb only: the keyboard and a screen reader have the card's own button. */}
      <Pressable onPress={open} accessible={false} tabIndex={-1}>
        <FreeShippingBand seller={seller} word={(offer) => `${offer}. ${translate('AddItems')}`} />
      </Pressable>
      <SellerLine seller={seller} comments={item.comments} />
      <WantsFromSeller item={item} />
    </ListingCard>
  )
}
