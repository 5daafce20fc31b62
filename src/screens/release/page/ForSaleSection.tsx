import { View } from 'react-native'
import { useDebouncedCallback } from '@/components/hooks/useDebouncedCallback'
import { ErrorNotice } from '@/components/loading/ErrorNotice'
import { Loader } from '@/components/loading/Loader'
import { useLoaded } from '@/components/loading/useLoaded'
import { ListingCard } from '@/components/marketplace/ListingCard'
import { Text } from '@/components/primitives/Text'
import { openScreen } from '@/components/routing/navigate'
import { ROUTES } from '@/constants/routes'
import { translate } from '@/i18n/translate'
import { getReleaseSearchItemForSale } from '@/state/api/releaseRequests'
import type { Release } from '@/state/records'
import { splitListingDescription } from '@/utils/textFunctions'
import { Section, TextLink } from '../sections/Section'
import { openMarketplaceListing } from './ActionButtons'

const SHOWN = 3
const newestFirst = { sort: 'posted', order: 'desc' }

async function getForSaleItems({ id, master_id }: Release) {
  const own = await getReleaseSearchItemForSale({
    ...newestFirst,
    requestIdParams: 'release_id',
    id,
    per_page: 5,
    facet_limit: 1,
  })
  if (!own) throw new Error('The copies for sale could not be loaded.')
  const items = own.items ?? []
  if (items.length > 0 || !master_id) return { items, hasOtherVersions: false }
  const others = await getReleaseSearchItemForSale({
    ...newestFirst,
    requestIdParams: 'master_id',
    id: master_id,
    per_page: 20,
    facet_limit: 50,
  })
  return { items, hasOtherVersions: !!others?.items?.length }
}

type ForSaleSectionProps = { release: Release; username: string; onOpenVersions: () => void }

/** The newest copies for sale. */
export function ForSaleSection({ release, username, onOpenVersions }: ForSaleSectionProps) {
  const { data, isLoading, hasFailed, retry } = useLoaded(username, () => getForSaleItems(release))
  const openAll = useDebouncedCallback(() => openMarketplaceListing(release), 1000)
  return (
    <Section title="Latest for sale">
      {isLoading && <Loader size="small" wrapperStyle={{ height: 80 }} />}
      {hasFailed && <ErrorNotice message="The copies for sale could not be loaded." onRetry={retry} />}
      {data?.items.length === 0 && (
        <View style={{ gap: 8, paddingTop: 8 }}>
          <Text variant="F700S16" textAlign="center">
            {translate('NoCopiesAvailable')}
          </Text>
          <Text variant="F400S14lh20" textAlign="center">
            {translate('NoCopiesContext')}
          </Text>
          {data.hasOtherVersions && (
            <TextLink label={translate('ShopOtherVersions')} onPress={onOpenVersions} />
          )}
        </View>
      )}
      {!!data?.items.length && (
        <View>
          {data.items.slice(0, SHOWN).map((item) => {
            const { artist, title } = splitListingDescription(item.title)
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
    </Section>
  )
}
