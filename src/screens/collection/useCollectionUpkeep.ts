import { useEffect, useEffectEvent, useState } from 'react'
import { useWhenChanged } from '@/components/hooks/useWhenChanged'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { SyncTrigger } from '@/core/luciqFlow'
import { useStoredText } from '@/core/storage'
import { loadFolders } from '@/mirror/loadFolders'
import { useSharedSyncState } from '@/mirror/sharedSyncState'
import type { CollectionDataStore } from '@/mirror/useCollectionDataStore'
import { getUserProfile, updateUserProfile } from '@/state/actions/account'
import { getCollectionMedianData } from '@/state/actions/collection'
import { useAppDispatch, useAppSelector } from '@/state/hooks'

/** How long the indicator stays at least, so that it can be seen. */
const SHOWN_FOR = 500

const delay = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds))

/** Keeps what the tab shows up to date: the stored collection, its value, and its folders. */
export function useCollectionUpkeep(
  userName: string | undefined,
  store: CollectionDataStore,
  shownFolder: number,
) {
  const dispatch = useAppDispatch()
  const { getUserProfileSuccess: profile, getUserProfileError } = useAppSelector(
    (state) => state.userProfileReducer,
  )
  const currency = profile?.curr_abbr
  const [refreshing, setRefreshing] = useState(false)

  const getUserCollectionMedian = () => {
    if (userName) void dispatch(getCollectionMedianData({ userName }))
  }
  const getUserCollectionFoldersList = () => {
    if (userName) void loadFolders(userName, shownFolder)
  }

  const onRefresh = async () => {
    setRefreshing(true)
    void logEvent(AnalyticsGeneralEventKey.COLLECTION_REFRESH, { user_name: userName })
    // Without the profile nobody knows the currency in which the prices are to come.
    if (userName && !currency) await dispatch(getUserProfile(userName))
    const check = store.checkAndSync(false, undefined, SyncTrigger.CollectionManualRefresh)
    await Promise.all([check, delay(SHOWN_FOR)])
    setRefreshing(false)
  }

  const syncCollection = () => {
    void logEvent(AnalyticsGeneralEventKey.COLLECTION_SYNC, { user_name: userName })
    return store.checkAndSync(true, undefined, 'ManualForce')
  }

  useFirstCheck(userName, store)

  const { isSyncing } = store
  const loadValue = useEffectEvent(getUserCollectionMedian)
  const loadFolderList = useEffectEvent(getUserCollectionFoldersList)
  const isSettled = !!userName && !isSyncing && !refreshing
  useEffect(() => {
    if (isSettled) loadValue()
  }, [isSettled])
  useEffect(() => {
    if (isSettled) loadFolderList()
  }, [isSettled, shownFolder])
  const hasNoValue = useAppSelector((state) => !!state.userCollectionMedian.userCollectionMedianError)
  useWhenChanged('return', () => hasNoValue && getUserCollectionMedian())

  // Loading a profile stores its currency, too, so a difference means that the user has changed it in the settings.
  const [userCurrency] = useStoredText('userCurrency')
  const isNewCurrency = !!currency && !!userCurrency && userCurrency !== currency
  const changeCurrency = useEffectEvent(() => {
    // `AppStartSync` downloads the collection again whenever the currency of the profile changes.
    dispatch(updateUserProfile({ ...profile, curr_abbr: userCurrency }))
    getUserCollectionMedian()
  })
  useEffect(() => {
    if (isNewCurrency) changeCurrency()
  }, [isNewCurrency])

  const hasNoProfile = !currency && !!getUserProfileError

  return {
    refreshing,
    /** What to tell the user about the last check; a running one may still end well. */
    error: refreshing ? null : (store.error ?? (hasNoProfile ? 'Failed to check sync status' : null)),
    onRefresh,
    syncCollection,
    getUserCollectionFoldersList,
  }
}

/** Checks an empty collection without being asked. The store does so only once per user. */
function useFirstCheck(
  userName: string | undefined,
  { rawData, isSyncing, checkAndSync }: CollectionDataStore,
) {
  const { isAppLoading } = useSharedSyncState()
  const isDue = !!userName && !isAppLoading && !isSyncing && rawData.length === 0
  const check = useEffectEvent(() => void checkAndSync(false, undefined, 'Mount'))
  useEffect(() => {
    if (isDue) check()
  }, [isDue])
}
