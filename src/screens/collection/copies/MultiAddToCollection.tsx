import { useState } from 'react'
import { ErrorView } from '@/components/ErrorView'
import { useSignedInName } from '@/components/hooks/useSignedInName'
import { Loader } from '@/components/Loader'
import { useRouteParams } from '@/components/navigate'
import { useCloseScreen } from '@/components/useCloseScreen'
import { useLoaded } from '@/components/useLoaded'
import { ROUTES } from '@/constants/routes'
import { address } from '@/core/address'
import { getAPIRequest } from '@/core/restClient'
import { translate } from '@/i18n/translate'
import { useAppSelector } from '@/state/hooks'
import type { Release } from '@/state/records'
import { FormPage } from './FormPage'
import { NewCopyForm } from './NewCopyForm'
import { useFieldsAndFolders } from './useFieldsAndFolders'

/** Adds what was bought with one purchase to the collection, one item after the other. */
export function MultiAddToCollection() {
  const handleSuccess = useRouteParams(ROUTES.MULTI_ADD_TO_COLLECTION)?.handleSuccess
  const purchase = useAppSelector((state) => state.userPurchaseDetail.getUserPurchaseDetailSuccess)
  // The purchase that was open when this page was: its screen may load it again, or another one, meanwhile.
  const [items] = useState(purchase?.items ?? [])
  const [index, setIndex] = useState(0)
  const [hasChanges, setHasChanges] = useState(false)
  const userName = useSignedInName()
  const fieldsAndFolders = useFieldsAndFolders(userName)
  const release = useRelease(items[index]?.release_id)
  const close = useCloseScreen()

  const goOn = () => {
    if (index + 1 < items.length) return setIndex(index + 1)
    close()
    handleSuccess?.()
  }
  const progress = ` (${(index + 1).toLocaleString()} of ${items.length.toLocaleString()})`

  return (
    <FormPage title={translate('AddCopyToCollection')} hasChanges={hasChanges} close={close}>
      {release.hasFailed && <ErrorView message="This item could not be loaded." onRetry={release.retry} />}
      {release.isLoading && <Loader />}
      {release.data && userName && (
        <NewCopyForm
          key={index}
          userName={userName}
          release={release.data}
          fieldsAndFolders={fieldsAndFolders}
          saveLabel={translate('Save') + (items.length > 1 ? progress : '')}
          onChange={() => setHasChanges(true)}
          onSaved={goOn}
        />
      )}
    </FormPage>
  )
}

const useRelease = (id: number | undefined) =>
  useLoaded(id?.toString(), async () => {
    const { data } = await getAPIRequest<Release>(address('/releases/{id}', { id: id ?? '' }))
    return data
  })
