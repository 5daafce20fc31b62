import { showErrorMessage } from '@/components/flashMessages'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { translate } from '@/i18n/translate'
import type { CollectionItem } from '@/mirror/schema'
import type { NewListing } from '@/state/records'
import { addToInventoryAPI } from './addToInventoryAPI'
import { useRemoveCopy } from './copies/useRemoveCopy'

/** What the user can do with a copy from the list. A toast or a banner tells how it ended. */
export function useCopyActions(showToast: (message: string, variant?: 'success' | 'error') => void) {
  const removeCopy = useRemoveCopy()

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
    async addToInventory(releaseId: number, listing: NewListing) {
      const status = await addToInventoryAPI({ release_id: releaseId, ...listing })
      if (status !== 201) {
        showToast(translate('CouldNotAddListing'), 'error')
        return
      }
      showToast(translate('AddedListing'))
      void logEvent(AnalyticsGeneralEventKey.LISTING_NEW, { item_id: releaseId })
    },
  }
}
