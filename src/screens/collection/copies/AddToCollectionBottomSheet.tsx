import { useState } from 'react'
import { useSignedInName } from '@/components/hooks/useSignedInName'
import { useRouteParams } from '@/components/routing/navigate'
import { useCloseScreen } from '@/components/routing/useCloseScreen'
import { ROUTES } from '@/constants/routes'
import { translate } from '@/i18n/translate'
import { FormPage } from '@/components/forms/FormPage'
import { discardNewCopy, NewCopyForm } from './NewCopyForm'
import { copyDrafts, formOfNewCopy } from './useCopyForm'

export function AddToCollectionBottomSheet() {
  const { searchReleaseData, addSuccess } = useRouteParams(ROUTES.ADD_TO_COLLECTION)
  const userName = useSignedInName()
  const [hasChanges, setHasChanges] = useState(false)
  const close = useCloseScreen()

  return (
    <FormPage
      title={translate('AddCopyToCollection')}
      hasChanges={hasChanges}
      isSent={() => copyDrafts.isSent(formOfNewCopy(searchReleaseData.id))}
      close={close}
      onDiscard={() => discardNewCopy(searchReleaseData.id)}
    >
      {userName && (
        <NewCopyForm
          userName={userName}
          release={searchReleaseData}
          folderId={1}
          saveLabel={translate('Save')}
          onChange={() => setHasChanges(true)}
          onAdded={addSuccess}
          onSaved={close}
        />
      )}
    </FormPage>
  )
}
