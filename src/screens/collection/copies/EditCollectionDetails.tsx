import { KeyboardAwareScrollView } from '@/components/forms/keyboard'
import { Button } from '@/components/buttons/Button'
import { showErrorMessage } from '@/components/notices/flashMessages'
import { useRouteParams } from '@/components/routing/navigate'
import { useCloseScreen } from '@/components/routing/useCloseScreen'
import { useOneAtATime } from '@/components/hooks/useOneAtATime'
import { useReturns } from '@/components/hooks/useReturns'
import { useSignedInName } from '@/components/hooks/useSignedInName'
import { useLoaded } from '@/components/loading/useLoaded'
import { ROUTES } from '@/constants/routes'
import { useRemoveCollectionItem } from '@/mirror/singleItemHooks'
import { getCollectionDetails } from '@/state/api/collectionRequests'
import { CopyForm } from './CopyForm'
import { formOfCopy, useCopyForm } from './useCopyForm'
import { FormPage } from '@/components/forms/FormPage'

/** Edits rating, folder and notes of one copy. Who opens it saves them. */
export function EditCollectionDetails() {
  const { item, fields, availableFolders, releaseVellomiId, onSave } = useRouteParams(
    ROUTES.EDIT_COLLECTION_DETAILS,
  )
  const userName = useSignedInName()
  const newest = useLoaded(String(item.instance_id), async () => {
    const { releases, pagination } = await getCollectionDetails(releaseVellomiId, userName ?? '')
    const copy = releases.find(({ instance_id }) => instance_id === item.instance_id)
    // Null for one that is gone. It may also stand on a further page.
    return copy ?? (pagination.pages > 1 ? undefined : null)
  })
  useReturns(newest.reload)
  const { changes, hasChanges, ...form } = useCopyForm(
    formOfCopy(item.instance_id),
    newest.data ?? item,
    fields,
  )
  const close = useCloseScreen()
  const removeStored = useRemoveCollectionItem()
  const [save, isSaving] = useOneAtATime(async () => {
    const saveEnded = form.keepNotes()
    const end = hasChanges ? await onSave(changes) : 'done'
    saveEnded(end === 'done')
    if (end === 'done') return close()
    // A part of them may have got through.
    const copy = await newest.reload()
    if (end !== 'refused') return
    const isGone = copy === null
    if (isGone) await removeStored(item.instance_id)
    showErrorMessage(
      isGone
        ? 'This copy is no longer in your Collection.'
        : 'Your changes could not be saved. Please try again.',
    )
  })

  return (
    <FormPage title="Edit Details" hasChanges={hasChanges} close={close}>
      <KeyboardAwareScrollView
        bounces={false}
        showsVerticalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={{ gap: 24, padding: 16 }}
      >
        <CopyForm
          releaseId={releaseVellomiId}
          form={form}
          fields={fields}
          folders={availableFolders}
          hasLines
        />
        <Button
          label={isSaving ? 'Saving…' : 'Save changes'}
          disable={isSaving}
          onPress={save}
          alignSelf="flex-end"
        />
      </KeyboardAwareScrollView>
    </FormPage>
  )
}
