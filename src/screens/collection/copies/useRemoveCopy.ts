import { useRemoveCollectionItemMutation } from '@/core/graphqlDocuments'
import { useRemoveCollectionItem } from '@/mirror/singleItemHooks'

/** Removes a copy from the collection, on the service and then here; false when the service did not. */
export function useRemoveCopy() {
  const [remove] = useRemoveCollectionItemMutation({ errorPolicy: 'all' })
  const removeStored = useRemoveCollectionItem()

  return async (instanceId: number): Promise<boolean> => {
    const reply = await remove({ variables: { input: { vellomiId: instanceId } } }).catch(() => undefined)
    if (!reply?.data?.removeItemFromCollection?.success) return false
    await removeStored(instanceId)
    return true
  }
}
