import { useWhenChanged } from '@/components/hooks/useWhenChanged'
import { useLoaded } from '@/components/loading/useLoaded'
import { getCollectionFolderListData } from '@/state/actions/collection'
import { useAppDispatch, useAppSelector } from '@/state/hooks'
import { getCollectionFields } from '@/state/api/collectionRequests'

/** The user's folders, and the fields that the user has defined for the copies. */
export function useFieldsAndFolders(userName: string) {
  const dispatch = useAppDispatch()
  const fields = useLoaded(userName, () => getCollectionFields(userName))
  const folders = useLoaded(userName, async () => {
    const reply = await dispatch(getCollectionFolderListData({ userName }))
    if (!reply) throw new Error('The folders could not be loaded.')
    return reply
  })
  const failed = [fields, folders].filter(({ hasFailed }) => hasFailed)
  useWhenChanged('return', () => failed.forEach(({ reload }) => void reload()))
  // The store knows them from earlier screens, too.
  const known = useAppSelector((state) => state.userCollectionFolderList.userCollectionFolderListData)

  return {
    /** Undefined until they have loaded. */
    fields: fields.data,
    folders: known?.folders ?? [],
    isLoading: fields.isLoading || folders.isLoading,
    hasFailed: failed.length > 0,
    retry: () => failed.forEach(({ retry }) => void retry()),
  }
}
