import { useRef } from 'react'
import { showErrorMessage } from '@/components/notices/flashMessages'
import { openScreen } from '@/components/routing/navigate'
import { ROUTES } from '@/constants/routes'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { translate } from '@/i18n/translate'
import type { CollectionItem } from '@/mirror/schema'
import type { NewListing } from '@/state/records'
import { addToInventoryAPI } from '@/state/api/addToInventoryAPI'
import { useRemoveCopy } from './copies/useRemoveCopy'

/** What the user can do with a copy from the list. A toast or a banner tells how it ended. */
export function useCopyActions(showToast: (message: string, variant?: 'success' | 'error') => void) {
  const removeCopy = useRemoveCopy()
  // The form has closed when the answer comes. What was typed waits here, by release, for the next attempt.
  const refused = useRef(new Map<number, NewListing>())

  const addToInventory = async (releaseId: number, listing: NewListing) => {
    refused.current.delete(releaseId)
    const status = await addToInventoryAPI({ release_id: releaseId, ...listing })
    if (status !== 201) {
      refused.current.set(releaseId, listing)
      showToast(translate('CouldNotAddListing'), 'error')
      return
    }
    showToast(translate('AddedListing'))
    void logEvent(AnalyticsGeneralEventKey.LISTING_NEW, { item_id: releaseId })
  }

  return {
    async removeItem({ id, vellomiId }: CollectionItem) {
      if (!(await removeCopy(vellomiId))) {
        showErrorMessage()
        return
      }
      showToast(translate('RemovedItemFromCollection'))
      void logEvent(AnalyticsGeneralEventKey.COLLECTION_REMOVE_ITEM, { item_id: vellomiId, item_db_id: id })
    },

    /** Puts a copy of the release up for sale, with what the seller has filled in. */
    addToInventory,

    openSellForm(releaseId: number) {
      openScreen(ROUTES.SELL_A_COPY, {
        addToInventory: (listing) => void addToInventory(releaseId, listing),
        refused: refused.current.get(releaseId),
      })
    },
  }
}
