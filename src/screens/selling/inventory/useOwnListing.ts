import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { useDelayedCall } from '@/components/hooks/useDelayedCall'
import { useOneAtATime } from '@/components/hooks/useOneAtATime'
import { useWhenChanged } from '@/components/hooks/useWhenChanged'
import { useLoaded } from '@/components/loading/useLoaded'
import { showInfoMessage } from '@/components/notices/flashMessages'
import { tellWhenSlow } from '@/components/notices/tellWhenSlow'
import { useToast } from '@/components/notices/useToast'
import { openScreen } from '@/components/routing/navigate'
import { useCloseScreen } from '@/components/routing/useCloseScreen'
import { ROUTES } from '@/constants/routes'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { currentSession } from '@/core/sessionEnd'
import { translate } from '@/i18n/translate'
import {
  deleteInventoryDetails,
  editInventoryDetails,
  getInventoryDetails,
  listingPath,
} from '@/state/actions/inventory'
import { useAppDispatch } from '@/state/hooks'
import type { Listing, ListingEdit } from '@/state/records'
import { pendingWrite } from '@/state/request'
import { editParamsOf, isEditable } from '../form/listingEdit'

/** Loads a listing for `Page`, which closes when it is gone. */
export function useOwnListing(item_id: number) {
  const dispatch = useAppDispatch()
  const close = useCloseScreen()
  const loaded = useLoaded(String(item_id), () => dispatch(getInventoryDetails({ item_id })))

  const isGone = loaded.data === null
  const leave = useEffectEvent(() => {
    showInfoMessage(translate('RemovedListingFromInventory'))
    close()
  })
  useEffect(() => {
    if (isGone) leave()
  }, [isGone])

  return { ...loaded, isLoading: loaded.isLoading || isGone }
}

/** Editing and removing a listing. */
export function useListingWrites(item_id: number, reload: () => Promise<unknown>) {
  const dispatch = useAppDispatch()
  const { toast, showToast, hideToast } = useToast(3000)
  const close = useCloseScreen()
  const closeSoon = useDelayedCall(close, 2000)
  const [isAsking, setAsking] = useState(false)
  // The seller may have left during a write, and come back before it has ended.
  const [earlier] = useState(() => pendingWrite(listingPath(item_id)))
  const [isSaving, setSaving] = useState(earlier !== undefined)
  const [isRemoved, setRemoved] = useState(false)
  /** The reload that `useWhenChanged` has started, so that `save` starts no second one. */
  const reading = useRef<Promise<unknown>>(undefined)

  useEffect(() => void earlier?.then(() => setSaving(false)), [earlier])

  const save = async (changes: Partial<ListingEdit>) => {
    setSaving(true)
    if (Object.keys(changes).length === 0) {
      const session = currentSession()
      // The form may have shown older terms than those that the service holds.
      const isShown = Boolean(await tellWhenSlow(reload()))
      setSaving(false)
      if (isShown) showToast(translate('ListingUpdated'), 'success')
      else if (session === currentSession()) showToast(translate('CouldNotEditListing'), 'error')
      return isShown
    }
    const outcome = dispatch(editInventoryDetails({ ...changes, item_id }))
    void logEvent(AnalyticsGeneralEventKey.LISTING_UPDATE, { item_id })
    reading.current = undefined
    const sent = await tellWhenSlow(outcome)
    // Otherwise "Listing updated" would stand above the old terms, and a new edit would start from them.
    if (sent?.status === 204) await tellWhenSlow(reading.current ?? reload())
    setSaving(false)
    if (!sent) return false
    if (sent.end === 'refused') showToast(translate('CouldNotEditListing'), 'error', sent.reason)
    if (sent.status === 204) showToast(translate('ListingUpdated'), 'success')
    return sent.status === 204
  }

  const edit = (listing: Listing) => {
    if (!isEditable(listing.status)) return showToast(translate('ThisListingCannotBeModified'), 'error')
    void logEvent(AnalyticsGeneralEventKey.LISTING_CLICK_EDIT, { item_id })
    hideToast()
    openScreen(ROUTES.EDIT_INVENTORY, {
      ...editParamsOf(listing),
      item_id,
      onSave: save,
    })
  }

  const [remove, isRemoving] = useOneAtATime(async ({ status }: Listing) => {
    setAsking(false)
    void logEvent(AnalyticsGeneralEventKey.LISTING_REMOVE, { item_id })
    const sent = await dispatch(deleteInventoryDetails({ item_id, status }))
    if (!sent) return
    if (sent.end === 'refused')
      showToast(translate('CouldNotRemoveListingFromInventory'), 'error', sent.reason)
    if (sent.status !== 204) return void reload()
    setRemoved(true)
    showToast(translate('RemovedListingFromInventory'), 'success')
    closeSoon.call()
  })

  // Not after a removal made here, which has its own message.
  useWhenChanged('market', () => !isRemoving && !isRemoved && (reading.current = reload()))

  // A form that opened during a save would start from the old values, and write them back.
  const isBusy = isSaving || isRemoving || isRemoved
  return { toast, edit, remove, isRemoving, isBusy, isAsking, setAsking }
}
