import { ListingCard } from '@/components/marketplace/ListingCard'
import { useWhenChanged } from '@/components/hooks/useWhenChanged'
import { useLoaded } from '@/components/loading/useLoaded'
import { FreeShippingBand, SellerLine, WantsFromSeller } from '@/components/marketplace/SellerLine'
import { openScreen } from '@/components/routing/navigate'
import { openCopiesForSale } from '@/components/routing/openPage'
import { ROUTES } from '@/constants/routes'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { translate } from '@/i18n/translate'
import { getSearchItemForSale } from '@/state/actions/cart'
import { useAppDispatch } from '@/state/hooks'
import type { Identifier, MarketplaceItem } from '@/state/records'
import { LinkRow, Section } from './listingParts'

const SHOWN = 3

/** The newest other copies of a release; none until they have come. */
export function useMoreCopies(releaseId: number | undefined, listingId: Identifier) {
  const dispatch = useAppDispatch()
  const { data = [], reload } = useLoaded(String(releaseId), async () => {
    if (!releaseId) return []
    const reply = await dispatch(
      getSearchItemForSale({
        requestIdParams: 'release_id',
        id: releaseId,
        sort: 'posted',
        order: 'desc',
        per_page: 20,
        facet_limit: 50,
      }),
    )
    return reply?.items
  })
  useWhenChanged(['market', 'wants'], reload)
  // A link gives the listing's id as a text.
  return data.filter(({ item_id }) => String(item_id) !== String(listingId)).slice(0, SHOWN)
}

type MoreCopiesProps = {
  copies: MarketplaceItem[]
  listingId: Identifier
  releaseId?: number
  country?: string
}

export function MoreCopies({ copies, listingId, releaseId, country }: MoreCopiesProps) {
  const openAll = () => {
    void logEvent(AnalyticsGeneralEventKey.LISTING_CLICK_MORE_FOR_SALE, { item_id: listingId })
    openCopiesForSale(releaseId)
  }
  return (
    <Section title={translate('MoreCopiesForSale')}>
      {copies.map((item) => (
        <CopyCard key={item.item_id} item={item} country={country} />
      ))}
      <LinkRow label={translate('SeeAllCopiesForSale')} onPress={openAll} />
    </Section>
  )
}

function CopyCard({ item, country }: { item: MarketplaceItem; country?: string }) {
  const { seller, num_wants_from_seller: num_wants } = item
  return (
    <ListingCard
      item={item}
      release={{ country }}
      showsEmptyGrades
      onPress={() => openScreen(ROUTES.RELEASE_MARKETPLACE_LISTING, { item })}
    >
      <FreeShippingBand seller={seller} />
      <SellerLine
        seller={seller}
        comments={item.comments}
        onOpen={() =>
          void logEvent(AnalyticsGeneralEventKey.LISTING_CLICK_SELLER_RATINGS, {
            seller: seller?.username,
            rating: seller?.stats?.rating,
          })
        }
      />
      <WantsFromSeller
        item={item}
        onOpen={() =>
          void logEvent(AnalyticsGeneralEventKey.LISTING_CLICK_SELLER_WANTS, { seller, num_wants })
        }
      />
    </ListingCard>
  )
}
