import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { SyncTrigger } from '@/core/luciqFlow'
import { useStoredText } from '@/core/storage'
import type { WantlistDataStore } from '@/mirror/useWantlistDataStore'
import { getUserProfile } from '@/state/actions/account'
import { useAppDispatch, useAppSelector } from '@/state/hooks'

export type WantlistRefresh = ReturnType<typeof useWantlistRefresh>

/** Compares the stored wantlist with the service's: when asked, and once for each display currency. */
export function useWantlistRefresh(
  userName: string | undefined,
  store: WantlistDataStore,
  isFocused: boolean,
) {
  const dispatch = useAppDispatch()
  const [currency] = useStoredText('userCurrency')
  // A check needs the profile, for the currency in which the prices are to come.
  const lacksCurrency = useAppSelector(
    (state) => !!userName && !state.userProfileReducer.getUserProfileSuccess?.curr_abbr,
  )
  const hasProfileFailed = useAppSelector((state) => !!state.userProfileReducer.getUserProfileError)
  const [isRefreshing, setRefreshing] = useState(false)
  // The wait for the collection may be long, and has a text of its own.
  if (isRefreshing && store.waitingForCollection) setRefreshing(false)

  const refresh = async (isPulled: boolean) => {
    // Only a check that the user has asked for shows the indicator.
    if (isPulled) setRefreshing(true)
    void logEvent(AnalyticsGeneralEventKey.WANTLIST_REFRESH, { user_name: userName })
    if (userName && lacksCurrency) await dispatch(getUserProfile(userName))
    await store.checkAndSync(() => setRefreshing(false), SyncTrigger.WantlistManualRefresh, isPulled)
  }

  const lastCurrency = useRef<string>(null)
  const refreshByItself = useEffectEvent(() => refresh(false))
  useEffect(() => {
    if (!currency || !isFocused || currency === lastCurrency.current) return
    lastCurrency.current = currency
    void refreshByItself()
  }, [currency, isFocused])

  const error = store.error ?? (lacksCurrency && hasProfileFailed ? 'Failed to check sync status' : null)
  return {
    isRefreshing,
    /** No check can be made yet, so an empty list may not be empty. */
    lacksCurrency,
    /** What to tell the user about the last check; a running one may still end well. */
    error: isRefreshing || store.isSyncing ? null : error,
    onRefresh: () => void refresh(true),
  }
}
