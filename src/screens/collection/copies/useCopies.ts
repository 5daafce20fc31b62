import type { CopyChanges, CopyNote } from '@/state/records'
import { useLoaded } from '@/components/loading/useLoaded'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { syncCollection } from '@/mirror/collectionSync'
import {
  storedCopiesOf,
  useSingleCollectionItemByDate,
  useUpdateCollectionItem,
} from '@/mirror/singleItemHooks'
import { getCollectionDetails, updateUserCollection, type Copy } from '@/state/api/collectionRequests'
import { folderOf, saveCopy } from './saveCopy'
import { useRemoveCopy } from '@/components/collection/useRemoveCopy'

/** The user's copies of a release, and what can be done with them. */
export function useCopies(releaseId: number, userName: string) {
  const updateStoredCopy = useUpdateCollectionItem()
  const { data, change, ...loading } = useLoaded(`${userName}/${releaseId}`, async () => {
    const { releases, pagination, isNewest } = await getCollectionDetails(releaseId, userName)
    if (!isNewest) return releases
    // Keeps the Collection tab in step, also after a change made elsewhere or a save that failed in part.
    for (const { instance_id, folder_id } of releases)
      void updateStoredCopy({ instanceId: instance_id, folderId: folder_id })
    const isGone = (id: number) => !releases.some(({ instance_id }) => instance_id === id)
    if (pagination.pages <= 1 && storedCopiesOf(releaseId).some(isGone)) void syncCollection(userName)
    return releases
  })
  const storeNewestCopy = useSingleCollectionItemByDate()
  const removeCopy = useRemoveCopy()

  return {
    ...loading,
    copies: data ?? [],

    async add() {
      const known = (data ?? []).map(({ instance_id }) => instance_id)
      const end = await updateUserCollection({ userName, albumID: releaseId, known })
      if (end === 'done') void storeNewestCopy()
      return end
    },

    async remove({ instance_id }: Copy) {
      const end = await removeCopy(releaseId, instance_id)
      if (end === 'done') {
        void logEvent(AnalyticsGeneralEventKey.REMOVE_FROM_COLLECTION, { item_id: releaseId })
        change((copies) => copies.filter((copy) => copy.instance_id !== instance_id))
      }
      return end
    },

    async save({ instance_id, folder_id }: Copy, changes: CopyChanges) {
      const end = await saveCopy({ userName, releaseId, instanceId: instance_id }, changes)
      if (end === 'done') {
        const { rating, notes } = changes
        const folderId = changes.folder_id === undefined ? undefined : folderOf(changes)
        await updateStoredCopy({ instanceId: instance_id, rating, folderId })
        const isKept = ({ field_id }: CopyNote) => !notes.some((changed) => changed.field_id === field_id)
        change((copies) =>
          copies.map((held) => ({
            ...held,
            // The rating is that of the release, and the same for all its copies.
            rating: rating ?? held.rating,
            ...(held.instance_id === instance_id && {
              folder_id: folderId ?? held.folder_id,
              notes: [...held.notes.filter(isKept), ...notes],
            }),
          })),
        )
        void logEvent(AnalyticsGeneralEventKey.EDIT_COLLECTION_ITEM, {
          item_id: releaseId,
          folder_id: folderId ?? folder_id,
          instant_id: instance_id,
        })
      }
      return end
    },
  }
}
