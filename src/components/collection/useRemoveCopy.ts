import { useRemoveCollectionItemMutation } from '@/core/graphqlDocuments'
import { logAppError } from '@/core/logAppError'
import { storedIdentity } from '@/core/storedIdentity'
import { syncCollection } from '@/mirror/collectionSync'
import { useRemoveCollectionItem } from '@/mirror/singleItemHooks'

/** Removes a copy from the collection, on the service and then here; false when the service did not. */
export function useRemoveCopy() {
  const [remove] = useRemoveCollectionItemMutation({ errorPolicy: 'all' })
  const removeStored = useRemoveCollectionItem()

  return async (instanceId: number): Promise<boolean> => {
    const { data, error } = await remove({ variables: { input: { vellomiId: instanceId } } }).catch(
      (failure: unknown) => ({ data: undefined, error: failure }),
    )
    if (error)
      logAppError(error, {
        fingerprint: 'Collection Remove Item Failed',
        additionalInfo: `Failed to remove item: ${instanceId}`,
      })
    if (!data?.removeItemFromCollection?.success) {
      // A copy that is gone already is refused too, as when only the reply to an earlier attempt was lost.
      if (data) void syncCollection(storedIdentity()?.username)
      return false
    }
    await removeStored(instanceId).catch((failure: unknown) =>
      logAppError(failure, { fingerprint: 'Collection Realm Deletion Failed' }),
    )
    return true
  }
}
