import { useState } from 'react'
import { KeyboardAwareScrollView } from '@/components/forms/keyboard'
import { Button } from '@/components/buttons/Button'
import { showErrorMessage } from '@/components/notices/flashMessages'
import { useRouteParams } from '@/components/routing/navigate'
import { useCloseScreen } from '@/components/routing/useCloseScreen'
import { useWhenChanged } from '@/components/hooks/useWhenChanged'
import { useSignedInName } from '@/components/hooks/useSignedInName'
import { useLoaded } from '@/components/loading/useLoaded'
import { ROUTES } from '@/constants/routes'
import { useRemoveCollectionItem } from '@/mirror/singleItemHooks'
import { getCollectionFolderListData } from '@/state/actions/collection'
import { getCollectionDetails } from '@/state/api/collectionRequests'
import { useAppDispatch } from '@/state/hooks'
import { CopyForm } from './CopyForm'
import { copyDrafts, formOfCopy, useCopyForm } from './useCopyForm'
import { FormPage } from '@/components/forms/FormPage'
import { useWhenAccepted } from '@/components/forms/useFormDraft'

/** Edits rating, folder and notes of one copy. The screen that opens it saves them. */
export function EditCollectionDetails() {
  const { item, fields, availableFolders, releaseVellomiId, onSave } = useRouteParams(
    ROUTES.EDIT_COLLECTION_DETAILS,
  )
  const userName = useSignedInName()
  const newest = useLoaded(String(item.instance_id), async () => {
    const { releases, pagination } = await getCollectionDetails(releaseVellomiId, userName ?? '')
    const copy = releases.find(({ instance_id }) => instance_id === item.instance_id)
    // Null when the copy is gone, undefined when it may be on another page.
    return copy ?? (pagination.pages > 1 ? undefined : null)
  })
  useWhenChanged(['visit', 'return'], newest.reload)
  const key = formOfCopy(item.instance_id)
  const { changes, hasChanges, isSending, ...form } = useCopyForm(
    key,
    newest.data ?? item,
    fields,
    !!newest.data,
  )
  const close = useCloseScreen()
  useWhenAccepted(copyDrafts, key, close)
  const removeStored = useRemoveCollectionItem()
  const dispatch = useAppDispatch()
  const [folders, setFolders] = useState(availableFolders)
  /** Whether the chosen folder was deleted elsewhere. The form then offers those that are left. */
  const isFolderGone = async () => {
    const id = changes.folder_id
    const reply = id && userName && (await dispatch(getCollectionFolderListData({ userName })))
    if (!reply || reply.folders.some((folder) => folder.id === id)) return false
    setFolders(reply.folders)
    return true
  }
  const save = async () => {
    const end = await onSave(changes)
    if (end === 'done') return true
    // Some of the changes may have been saved.
    const copy = await newest.reload()
    if (end !== 'refused') return false
    if (copy === null) {
      await removeStored(item.instance_id)
      showErrorMessage('This copy is no longer in your Collection.')
    } else if (await isFolderGone()) {
      showErrorMessage('This folder no longer exists. Please choose another one.')
    } else showErrorMessage('Your changes could not be saved. Please try again.')
    return false
  }

  return (
    <FormPage
      title="Edit Details"
      hasChanges={hasChanges}
      isSent={() => isSending}
      close={close}
      onDiscard={form.drop}
    >
      <KeyboardAwareScrollView
        bounces={false}
        showsVerticalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={{ gap: 24, padding: 16 }}
      >
        <CopyForm
          releaseId={releaseVellomiId}
          isBusy={isSending}
          discard={form.discard}
          form={form}
          fields={fields}
          folders={folders}
          allowsLineBreaks
        />
        <Button
          label={isSending ? 'Saving…' : 'Save changes'}
          disable={isSending}
          onPress={() => (hasChanges ? form.send(save) : close())}
          alignSelf="flex-end"
        />
      </KeyboardAwareScrollView>
    </FormPage>
  )
}
