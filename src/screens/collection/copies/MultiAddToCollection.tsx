import { useState } from 'react'
import { Button } from '@/components/buttons/Button'
import { ErrorView } from '@/components/loading/ErrorView'
import { useSignedInName } from '@/components/hooks/useSignedInName'
import { Loader } from '@/components/loading/Loader'
import { useRouteParams } from '@/components/routing/navigate'
import { useCloseScreen } from '@/components/routing/useCloseScreen'
import { useLoaded } from '@/components/loading/useLoaded'
import { ROUTES } from '@/constants/routes'
import { address } from '@/core/address'
import { getAPIRequest, goneMessage } from '@/core/restClient'
import { translate } from '@/i18n/translate'
import { useAppSelector } from '@/state/hooks'
import type { Release } from '@/state/records'
import { FormPage } from '@/components/forms/FormPage'
import { formatCount } from '@/utils/formatCount'
import { discardNewCopy, NewCopyForm, type NewCopyFormProps } from './NewCopyForm'
import { copyDrafts, formOfNewCopy } from './useCopyForm'

/** Adds what was bought with one purchase to the collection, one item after the other. */
export function MultiAddToCollection() {
  const handleSuccess = useRouteParams(ROUTES.MULTI_ADD_TO_COLLECTION)?.handleSuccess
  const purchase = useAppSelector((state) => state.userPurchaseDetail.getUserPurchaseDetailSuccess)
  // The purchase that was open when this page was: its screen may load it again, or another one, meanwhile.
  const [items] = useState(purchase?.items ?? [])
  const [index, setIndex] = useState(0)
  const [hasChanges, setHasChanges] = useState(false)
  const [hasAdded, setHasAdded] = useState(false)
  const userName = useSignedInName()
  const close = useCloseScreen()
  const item = items[index]

  const goOn = (isAdded: boolean) => {
    setHasAdded(isAdded)
    if (index + 1 < items.length) return setIndex(index + 1)
    close()
    if (isAdded) handleSuccess?.()
  }
  const progress = ` (${formatCount(index + 1)} of ${formatCount(items.length)})`

  return (
    <FormPage
      title={translate('AddCopyToCollection')}
      hasChanges={hasChanges && !!item}
      isSent={() => !!item && copyDrafts.isSent(formOfNewCopy(item.release_id))}
      close={close}
      onDiscard={() => item && discardNewCopy(item.release_id)}
    >
      {item && userName && (
        <PurchasedItem
          key={index}
          releaseId={item.release_id}
          userName={userName}
          saveLabel={translate('Save') + (items.length > 1 ? progress : '')}
          onChange={() => setHasChanges(true)}
          onSaved={() => goOn(true)}
          onSkip={() => goOn(hasAdded)}
        />
      )}
    </FormPage>
  )
}

type PurchasedItemProps = Omit<NewCopyFormProps, 'release'> & { releaseId: number; onSkip: () => void }

function PurchasedItem({ releaseId, onSkip, ...form }: PurchasedItemProps) {
  const release = useLoaded(String(releaseId), async () => {
    const { data } = await getAPIRequest<Release>(address('/releases/{releaseId}', { releaseId }))
    return data
  })
  if (release.data) return <NewCopyForm release={release.data} {...form} />
  if (release.isLoading) return <Loader />
  return (
    <>
      <ErrorView message="This item could not be loaded." error={release.error} onRetry={release.retry} />
      {goneMessage(release.error) && <Button label="Skip this item" onPress={onSkip} marginHorizontal="m" />}
    </>
  )
}
