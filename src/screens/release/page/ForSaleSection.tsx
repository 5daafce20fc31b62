import { View } from 'react-native'
import { TextLink } from '@/components/buttons/TextLink'
import { useDebouncedCallback } from '@/components/hooks/useDebouncedCallback'
import { useWhenChanged } from '@/components/hooks/useWhenChanged'
import { useLoaded } from '@/components/loading/useLoaded'
import { ListingCard } from '@/components/marketplace/ListingCard'
import { WhenLoaded } from '@/components/release/SectionBox'
import { openScreen } from '@/components/routing/navigate'
import { ROUTES } from '@/constants/routes'
import { translate } from '@/i18n/translate'
import type { Release } from '@/state/records'
import { splitDescription } from '@/utils/splitDescription'
import { COPIES_FAILED, loadNewestCopies, NoCopies, SHOWN_COPIES } from '../sections/copiesForSale'
import { Section } from '../sections/Section'
import { openMarketplaceListing } from './ActionButtons'

async function getForSaleItems({ id, master_id }: Release) {
  const items = (await loadNewestCopies('release', id)).items ?? []
  if (items.length > 0 || !master_id) return { items, hasOtherVersions: false }
  const others = await loadNewestCopies('master', master_id).catch(() => undefined)
  return { items, hasOtherVersions: !!others?.items?.length }
}

type ForSaleSectionProps = { release: Release; username: string; onOpenVersions: () => void }

/** The newest copies for sale. */
export function ForSaleSection({ release, username, onOpenVersions }: ForSaleSectionProps) {
  const part = useLoaded(username, () => getForSaleItems(release))
  const { data } = part
  useWhenChanged('market', part.reload)
  const openAll = useDebouncedCallback(() => openMarketplaceListing(release), 1000)
  return (
    <Section title="Latest for sale">
      <WhenLoaded part={{ ...part, data: data?.items.length }} message={COPIES_FAILED}>
        {data?.items.length === 0 && (
          <NoCopies>
            {data.hasOtherVersions && (
              <TextLink label={translate('ShopOtherVersions')} onPress={onOpenVersions} />
            )}
          </NoCopies>
        )}
        {!!data?.items.length && (
          <View>
            {data.items.slice(0, SHOWN_COPIES).map((item) => {
              const { artist, title } = splitDescription(item.title)
              return (
                <ListingCard
                  key={item.id}
                  item={item}
                  release={{ ...(title && { artist, title }), country: release.country }}
                  shipsFrom={{ caption: 'Shipsfrom', isShort: true }}
                  showsEmptyGrades
                  onPress={() =>
                    openScreen(ROUTES.RELEASE_MARKETPLACE_LISTING, { item, release_id: release.id })
                  }
                />
              )
            })}
            <TextLink label="See all for sale" onPress={() => openAll()} />
          </View>
        )}
      </WhenLoaded>
    </Section>
  )
}
