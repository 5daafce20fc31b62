import { Button } from '@/components/buttons/Button'
import { ListingCard } from '@/components/marketplace/ListingCard'
import { FreeShippingBand, SellerLine, WantsFromSeller } from '@/components/marketplace/SellerLine'
import { View } from '@/components/primitives/View'
import { DatabaseId } from '@/components/release/DatabaseId'
import { ForSaleStrip } from '@/components/release/ForSaleStrip'
import { useReleaseMenu } from '@/components/release/useReleaseMenu'
import { UserListRow } from '@/components/release/UserListRow'
import type { MarketplaceItem } from '@/state/records'

const pounds = (value: number) => ({
  value,
  formatted: `£${value.toFixed(2)}`,
  converted: { value: value * 1.2, formatted: '', curr_abbr: 'EUR' },
})

const item: MarketplaceItem = {
  id: 1,
  item_id: 1,
  title_sort: 'Blue Hour - Live at the Harbour',
  artist_sort: 'Some Name',
  m_format: ['Vinyl', 'LP'],
  year: 1987,
  release_country: 'UK',
  label_real: 'Night Press',
  catno_real: 'NP 012',
  condition: 'Near Mint (NM or M-)',
  sleeve_condition: 'Very Good Plus (VG+)',
  item_price: pounds(24),
  shipping_price: pounds(5.5),
  ships_from: 'United Kingdom',
  comments: 'Played twice. A small crease at the lower corner.',
  num_wants_from_seller: 3,
  seller: {
    username: 'harbour_records',
    stats: { rating: 99.5, total: 1204 },
    free_shipping_status: { free_shipping_description: 'Free shipping on orders over £60' },
  },
}

const today = new Date().toISOString()
const list = { vellomiId: 1, name: 'Late at night', privacySetting: 'PUBLIC', curator: { username: 'ann' } }

/** The blocks of `components/release/` and `components/marketplace/`. */
export function ReleaseBlocks({ showToast }: { showToast: (message: string) => void }) {
  const { menu, openMenu } = useReleaseMenu({ entries: ['collection', 'wantlist', 'forSale'] })
  return (
    <View testID="release-blocks" style={{ gap: 8 }}>
      <ForSaleStrip title="One" copies={3} lowestPrice={{ amount: 4.5, currency: 'EUR' }} />
      <ForSaleStrip title="Two" copies={1} />
      <Button label="Release menu" onPress={() => openMenu({ id: 1, marks: { in_collection: 1 } })} />
      {menu}
      <ListingCard item={item} price={{ allowsOffers: true }}>
        <FreeShippingBand seller={item.seller} />
        <SellerLine seller={item.seller} comments={item.comments} />
        <WantsFromSeller item={item} />
      </ListingCard>
      <ListingCard
        item={{ ...item, sleeve_condition: '', shipping_price: undefined, shipping_is_blocked: true }}
        release={false}
        shipsFrom={{ caption: 'Shipsfrom', isShort: true }}
      />
      <UserListRow
        list={{ ...list, created: '2019-03-05T16:10', description: { plain: 'For the way home.' } }}
      />
      <UserListRow list={{ ...list, created: today, privacySetting: 'PRIVATE' }} />
      <DatabaseId id={1234} prefix="m" showToast={showToast} />
    </View>
  )
}
