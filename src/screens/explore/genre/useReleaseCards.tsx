import { useReleaseMenu } from '@/components/release/useReleaseMenu'
import { openScreen } from '@/components/routing/navigate'
import { openCopiesForSale } from '@/components/routing/openPage'
import { ROUTES } from '@/constants/routes'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import type { SearchResult } from '@/state/records'
import { GenreReleaseCard } from '../GenreReleaseCard'

const { ADD_TO_COLLECTION, ADD_TO_WANTLIST } = AnalyticsGeneralEventKey

/** The releases of a genre or a style: draw `menu` once, and `renderItem` for each. */
export function useReleaseCards(onOpen?: (release: SearchResult) => void) {
  const { menu, openMenu } = useReleaseMenu({
    onChange: ({ action, releaseId }) =>
      void logEvent(action === 'addToCollection' ? ADD_TO_COLLECTION : ADD_TO_WANTLIST, {
        item_id: releaseId,
      }),
  })

  const albumClickHandler = (item: SearchResult) => {
    onOpen?.(item)
    openScreen(ROUTES.SEARCH_RELEASE_ALBUM, {
      resource_url: item.resource_url,
      in_wantlist: item.stats?.user?.in_wantlist,
      in_collection: item.stats?.user?.in_collection,
      release_id: item.id,
    })
  }

  const renderItem = (item: SearchResult) => (
    <GenreReleaseCard
      item={item}
      albumClickHandler={() => albumClickHandler(item)}
      copiesForSaleHandler={() => openCopiesForSale(item)}
      openMenuSheet={() => openMenu({ id: item.id, title: item.title })}
    />
  )
  return { menu, renderItem }
}
