import { tellWhenSlow } from '@/components/notices/tellWhenSlow'
import { logAppError } from '@/core/logAppError'
import { storedIdentity } from '@/core/storedIdentity'
import { useRemoveCollectionItem } from '@/mirror/singleItemHooks'
import { removeCollectionItem } from '@/state/api/collectionRequests'
import type { End } from '@/state/write'

/** Removes a copy from the collection, on the service and then in the mirror. Resolves to how it ended on the service. */
export function useRemoveCopy() {
  const removeStored = useRemoveCollectionItem()

  return async (releaseId: number, instanceId: number): Promise<End> => {
    const userName = storedIdentity()?.username ?? ''
    const sent = await tellWhenSlow(removeCollectionItem({ userName, releaseId, instanceId }))
    if (sent.end === 'done') {
      await removeStored(instanceId).catch((failure: unknown) =>
        logAppError(failure, { fingerprint: 'Collection Realm Deletion Failed' }),
      )
      return sent.end
    }
    if (sent.end === 'refused')
      logAppError(sent.error, {
        fingerprint: 'Collection Remove Item Failed',
        additionalInfo: `Failed to remove item: ${instanceId}`,
      })
    return sent.end
  }
}
