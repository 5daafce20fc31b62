import { useRef } from 'react'
import { View } from 'react-native'
import { Button, compact } from '@/components/buttons/Button'
import { useOneAtATime } from '@/components/hooks/useOneAtATime'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { showErrorMessage } from '@/components/notices/flashMessages'
import { openScreen } from '@/components/routing/navigate'
import { RemoveConfirmationModal } from '@/components/sheets/RemoveConfirmationModal'
import type { SheetHandle } from '@/components/sheets/Sheet'
import { ROUTES } from '@/constants/routes'
import { SessionEnded } from '@/core/SessionEnded'
import { translate } from '@/i18n/translate'
import { CollectionIcon, WantlistIcon } from '@/icons'
import { sessionBound } from '@/mirror/sessionBound'
import { useRemoveWantlistItem } from '@/mirror/singleItemHooks'
import { useQuery } from '@/mirror/useRealmContext'
import { getUserPurchaseDetailSuccess } from '@/state/actions/steps'
import { removeReleaseFromWantlist } from '@/state/api/wantlistRequests'
import { useAppDispatch } from '@/state/hooks'
import type { MarketplacePurchase } from '@/state/records'
import { endOfAll, type End } from '@/state/write'
import { joined } from '@/utils/joined'

type PurchaseActionsProps = {
  purchase: MarketplacePurchase
  /** Shows a success in the screen's toast. */
  showToast: (message: string) => void
}

/** Adds bought releases to the collection, if it holds none of them yet, and removes them from the wantlist. */
export function PurchaseActions({ purchase, showToast }: PurchaseActionsProps) {
  const colors = useThemeColors()
  const dispatch = useAppDispatch()
  const removeStoredWant = useRemoveWantlistItem()
  const question = useRef<SheetHandle>(null)
  const copies = useQuery('CollectionItem')
  const wants = useQuery('WantlistItem')

  const items = purchase.items ?? []
  const isOne = items.length === 1
  const bought = new Set(items.map(({ release_id }) => Number(release_id)))
  const canAdd = items.length > 0 && !copies.some(({ release }) => release && bought.has(release.vellomiId))
  const wanted = wants.flatMap(({ release }) =>
    release && bought.has(release.vellomiId) ? [release.vellomiId] : [],
  )

  /** Called once the copies have been added. */
  const updateCollectionItemHandler = () =>
    showToast(translate(isOne ? 'AddedItemToCollection' : 'AddedItemsToCollection'))

  const addToCollection = () => {
    // The form takes the purchase from the slice, in which another page may have put its own.
    dispatch(getUserPurchaseDetailSuccess(purchase))
    openScreen(ROUTES.MULTI_ADD_TO_COLLECTION, { handleSuccess: updateCollectionItemHandler })
  }

  const [removeItemsFromWantlistHandler, isRemoving] = useOneAtATime(async () => {
    // Closed at once, since "Cancel" could no longer stop the removal.
    question.current?.close()
    const end = await removeWants(wanted, removeStoredWant).catch((error: unknown) =>
      error instanceof SessionEnded ? undefined : 'refused',
    )
    if (end === 'done') showToast(translate(isOne ? 'RemovedItemFromWantlist' : 'RemovedItemsFromWantlist'))
    if (end === 'refused') showErrorMessage()
  })

  const first = items[0]?.release
  return (
    <>
      {(canAdd || wanted.length > 0) && (
        <View style={{ gap: 8 }}>
          {canAdd && (
            <Button
              {...compact}
              label={translate(items.length > 1 ? 'AddAllToCollection' : 'AddtoCollection')}
              icon={<CollectionIcon width={20} height={20} color={colors.textPrimaryInverse} />}
              onPress={addToCollection}
            />
          )}
          {wanted.length > 0 && (
            <Button
              {...compact}
              variant="outline"
              label={translate(items.length > 1 ? 'RemoveAllFromWantlist' : 'RemoveFromWantlist')}
              icon={<WantlistIcon width={20} height={20} color={colors.textPrimary} />}
              loading={isRemoving}
              disable={isRemoving}
              onPress={() => question.current?.open()}
            />
          )}
        </View>
      )}
      <RemoveConfirmationModal
        ref={question}
        header={isOne ? 'RemoveItemFromWantlist' : 'RemoveAllItemsFromWantlist?'}
        subHeader={isOne ? 'WantToRemove' : 'WantToRemoveAll'}
        boldText={joined(' - ', first?.title, first?.artistString || first?.artist)}
        buttonText1={translate(isOne ? 'Remove' : 'RemoveAll')}
        buttonText2={translate('Cancel')}
        onRemove={() => removeItemsFromWantlistHandler()}
        onClose={() => question.current?.close()}
      />
    </>
  )
}

/** One request at a time. A refused release stays and the run goes on; one without a clear answer ends it. */
const removeWants = (releaseIds: readonly number[], removeStored: (releaseId: number) => unknown) =>
  sessionBound(async (inSession) => {
    const ends: End[] = []
    for (const releaseId of releaseIds) {
      const { end } = await inSession(removeReleaseFromWantlist(releaseId))
      ends.push(end)
      if (end === 'unclear') break
      if (end === 'done') await removeStored(releaseId)
    }
    return endOfAll(ends)
  })
