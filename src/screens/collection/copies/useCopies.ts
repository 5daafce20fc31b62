import type { CopyValues } from '@/state/records'
import { useLoaded } from '@/components/loading/useLoaded'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { useSingleCollectionItemByDate, useUpdateCollectionItem } from '@/mirror/singleItemHooks'
import { getCollectionDetails, updateUserCollection, type Copy } from '@/state/api/collectionRequests'
import { folderOf, saveCopy } from './saveCopy'
import { useRemoveCopy } from '@/components/collection/useRemoveCopy'

/** The user's copies of a release, and what can be done with them. */
export function useCopies(releaseId: number, userName: string) {
  const { data, change, ...loading } = useLoaded(`${userName}/${releaseId}`, async () => {
    const { releases } = await getCollectionDetails(releaseId, userName)
    return releases
  })
  const storeNewestCopy = useSingleCollectionItemByDate()
  const updateStoredCopy = useUpdateCollectionItem()
  const removeCopy = useRemoveCopy()

  return {
    ...loading,
    copies: data ?? [],

    /** Adds another copy. */
    async add() {
      const known = (data ?? []).map(({ instance_id }) => instance_id)
      const end = await updateUserCollection({ userName, albumID: releaseId, known })
      if (end === 'done') void storeNewestCopy()
      void loading.reload()
      return end
    },

    async remove({ instance_id }: Copy) {
      const end = await removeCopy(releaseId, instance_id)
      if (end === 'done') {
        void logEvent(AnalyticsGeneralEventKey.REMOVE_FROM_COLLECTION, { item_id: releaseId })
        change((copies) => copies.filter((copy) => copy.instance_id !== instance_id))
      }
      void loading.reload()
      return end
    },

    /** Gives the function that saves what is edited of a copy. */
    saverOf(copy: Copy) {
      const instanceId = copy.instance_id
      let held: CopyValues | undefined = copy

      return async (edited: CopyValues) => {
        const end = await saveCopy({ userName, releaseId, instanceId }, edited, held)
        held = undefined
        if (end !== 'done') {
          // A part of it may have got through.
          void loading.reload()
          return end
        }
        const { rating, notes } = edited
        const folder_id = folderOf(edited)
        await updateStoredCopy({ instanceId, rating, folderId: folder_id })
        // The rating is that of the release, and the same for all its copies.
        change((copies) =>
          copies.map((other) =>
            other.instance_id === instanceId ? { ...other, rating, folder_id, notes } : { ...other, rating },
          ),
        )
        void logEvent(AnalyticsGeneralEventKey.EDIT_COLLECTION_ITEM, {
          item_id: releaseId,
          folder_id,
          instant_id: instanceId,
        })
        return end
      }
    },
  }
}
