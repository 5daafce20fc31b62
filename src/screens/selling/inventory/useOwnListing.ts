import { useIsFocused } from '@react-navigation/native'
import { useEffect, useEffectEvent, useState } from 'react'
import { useStore } from 'react-redux'
import { useDelayedCall } from '@/components/hooks/useDelayedCall'
import { useOneAtATime } from '@/components/hooks/useOneAtATime'
import { useOnReturn } from '@/components/hooks/useOnReturn'
import { useWhenChanged } from '@/components/hooks/useWhenChanged'
import { showInfoMessage } from '@/components/notices/flashMessages'
import { useToast } from '@/components/notices/useToast'
import { openScreen } from '@/components/routing/navigate'
import { useCloseScreen } from '@/components/routing/useCloseScreen'
import { ROUTES } from '@/constants/routes'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { translate } from '@/i18n/translate'
import {
  deleteInventoryDetails,
  editInventoryDetails,
  getInventoryDetails,
  listingPath,
  resetInventoryDetails,
} from '@/state/actions/inventory'
import { useAppDispatch, useAppSelector } from '@/state/hooks'
import type { Listing, ListingEdit } from '@/state/records'
import { pendingWrite } from '@/state/request'
import type { RootState } from '@/state/store'
import { editParamsOf, isEditable } from '../form/listingEdit'

/**
 * Loads a listing for `Page`, which closes when it is gone. The pages of all listings share one slice, so it may hold
 * another one at any time.
 */
export function useOwnListing(item_id: number) {
  const dispatch = useAppDispatch()
  const close = useCloseScreen()
  const store = useStore<RootState>()
  const isFocused = useIsFocused()
  const slice = useAppSelector((state) => state.sellerInventoryDetails)
  const held = slice.getInventoryDetailsSuccess
  // What an earlier page has left is not even drawn once: it may be what could not be drawn there.
  const [left] = useState(slice)
  const load = () => dispatch(getInventoryDetails({ item_id }))

  useEffect(() => {
    dispatch(resetInventoryDetails())
    void dispatch(getInventoryDetails({ item_id }))
  }, [dispatch, item_id])

  // An edit on a page that was left may end late, and reload its listing while this one is in front.
  useEffect(() => {
    const id = heldId(store.getState())
    if (isFocused && id !== undefined && id !== item_id) void dispatch(getInventoryDetails({ item_id }))
  }, [dispatch, store, held, isFocused, item_id])

  useOnReturn(() => heldId(store.getState()) !== item_id && load())
  useWhenChanged('longReturn', load)

  // A load has found that another device has removed it. What is removed here has the status 204.
  const removed = slice.deleteInventoryDetailsSuccess
  const isGone =
    removed !== left.deleteInventoryDetailsSuccess && removed?.item_id === item_id && removed.status === 404
  const leave = useEffectEvent(() => {
    showInfoMessage(translate('RemovedListingFromInventory'))
    close()
  })
  useEffect(() => {
    if (isGone) leave()
  }, [isGone])

  const hasFailed = !slice.getInventoryDetailsLoading && !!slice.getInventoryDetailsError && !isGone
  const isLoaded = held !== left.getInventoryDetailsSuccess && held?.id === item_id
  const isShown = isLoaded && !slice.getInventoryDetailsLoading && !hasFailed
  return { data: isShown ? held : undefined, isLoading: !hasFailed, hasFailed, retry: load }
}

const heldId = (state: RootState) => state.sellerInventoryDetails.getInventoryDetailsSuccess?.id

/** Editing and removing a listing. Each request tells its own outcome; those left in the slice are never read. */
export function useListingWrites(item_id: number) {
  const dispatch = useAppDispatch()
  const { toast, showToast, hideToast } = useToast(3000)
  const close = useCloseScreen()
  const closeSoon = useDelayedCall(close, 2000)
  const [isAsking, setAsking] = useState(false)
  // The seller may have left during a write, and come back before it has ended.
  const [earlier] = useState(() => pendingWrite(listingPath(item_id)))
  const [isSaving, setSaving] = useState(earlier !== undefined)
  const [isRemoved, setRemoved] = useState(false)

  const showOutcome = useEffectEvent(() => {
    setSaving(false)
    void dispatch(getInventoryDetails({ item_id }))
  })
  useEffect(() => void earlier?.then(() => showOutcome()), [earlier])

  const save = async (changes: Partial<ListingEdit>) => {
    if (Object.keys(changes).length === 0) {
      showToast(translate('ListingUpdated'), 'success')
      return true
    }
    setSaving(true)
    const outcome = dispatch(editInventoryDetails({ ...changes, item_id }))
    void logEvent(AnalyticsGeneralEventKey.LISTING_UPDATE, { item_id })
    const sent = await outcome
    setSaving(false)
    dispatch(resetInventoryDetails())
    if (!sent) return false
    if (sent.end === 'refused') showToast(translate('CouldNotEditListing'), 'error', sent.reason)
    if (sent.status === 204) showToast(translate('ListingUpdated'), 'success')
    // What was refused may have been sold or changed elsewhere.
    void dispatch(getInventoryDetails({ item_id }))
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
    dispatch(resetInventoryDetails())
    if (!sent) return
    if (sent.end === 'refused')
      showToast(translate('CouldNotRemoveListingFromInventory'), 'error', sent.reason)
    if (sent.status !== 204) return void dispatch(getInventoryDetails({ item_id }))
    setRemoved(true)
    showToast(translate('RemovedListingFromInventory'), 'success')
    closeSoon.call()
  })

  // A form that opened during a save would start from the old values, and write them back.
  const isBusy = isSaving || isRemoving || isRemoved
  return { toast, edit, remove, isRemoving, isBusy, isAsking, setAsking }
}
