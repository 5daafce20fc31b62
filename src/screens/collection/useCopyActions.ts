import { useRemoveCopy } from '@/components/collection/useRemoveCopy'
import { useSellCopy } from '@/components/marketplace/useSellCopy'
import { showErrorMessage } from '@/components/notices/flashMessages'
import type { ShowToast } from '@/components/notices/useToast'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { translate } from '@/i18n/translate'
import type { CollectionItem } from '@/mirror/schema'

/** What the user can do with a copy from the list. A toast or a banner tells how it ended. */
export function useCopyActions(showToast: ShowToast) {
  const removeCopy = useRemoveCopy()
  const selling = useSellCopy(showToast)

  return {
    ...selling,

    async removeItem({ id, vellomiId, release }: CollectionItem) {
      const end = await removeCopy(release?.vellomiId ?? 0, vellomiId)
      if (end === 'refused') showErrorMessage()
      if (end !== 'done') return
      showToast(translate('RemovedItemFromCollection'))
      void logEvent(AnalyticsGeneralEventKey.COLLECTION_REMOVE_ITEM, { item_id: vellomiId, item_db_id: id })
    },
  }
}
