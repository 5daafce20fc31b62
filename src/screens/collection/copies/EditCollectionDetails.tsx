import { useState } from 'react'
import { KeyboardAwareScrollView } from '@/components/forms/keyboard'
import { Button } from '@/components/buttons/Button'
import { showErrorMessage } from '@/components/notices/flashMessages'
import { useRouteParams } from '@/components/routing/navigate'
import { useCloseScreen } from '@/components/routing/useCloseScreen'
import { useOneAtATime } from '@/components/hooks/useOneAtATime'
import { ROUTES } from '@/constants/routes'
import { CopyForm } from './CopyForm'
import { FormPage } from '@/components/forms/FormPage'

/** Edits rating, folder and notes of one copy. Who opens it saves them. */
export function EditCollectionDetails() {
  const { item, fields, availableFolders, releaseVellomiId, onSave } = useRouteParams(
    ROUTES.EDIT_COLLECTION_DETAILS,
  )
  const [values, setValues] = useState(item)
  const [hasChanges, setHasChanges] = useState(false)
  const close = useCloseScreen()
  const [save, isSaving] = useOneAtATime(async () => {
    const end = await onSave(values)
    if (end === 'refused') showErrorMessage('Your changes could not be saved. Please try again.')
    if (end === 'done') close()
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
          values={values}
          change={(to) => {
            setValues(to)
            setHasChanges(true)
          }}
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
