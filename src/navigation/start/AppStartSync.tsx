import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { SyncTrigger } from '@/core/luciqFlow'
import { whenIdle } from '@/mirror/runInChunks'
import { sharedSyncState } from '@/mirror/sharedSyncState'
import { useCollectionDataStore } from '@/mirror/useCollectionDataStore'
import { useSyncManager } from '@/mirror/useSyncManager'
import { useWantlistDataStore } from '@/mirror/useWantlistDataStore'
import { appState } from '@/platform/appState'
import { network } from '@/platform/network'
import { captureApproved } from '@/screens/marketplace/payment/payPal'
import { getUserProfile } from '@/state/actions/account'
import { onChanged, tellReturn, type Occasion } from '@/state/changes'
import { useAppDispatch } from '@/state/hooks'
import { fetchOfflineScreens } from './offlineScreens'
import type { SessionPhase } from './startUpEffects'

/** The kinds of record that the profile counts. */
const counted = new Set<Occasion>(['copies', 'inventory', 'messages'])

/** After this time away, everything that the app shows counts as out of date. */
const LONG_AWAY = 5 * 60_000

const hasSyncFailed = () => !!(sharedSyncState.collectionError || sharedSyncState.wantlistError)

type AppStartSyncProps = {
  phase: SessionPhase
  username: string | undefined
  /** The user's display currency; unknown until the profile has come. */
  currency: string | undefined
}

/**
 * Brings the stored collection and wantlist up to date: once for each user and display currency, and again when the app
 * or the connection is back after a check has failed. Also captures the payments that were approved while nobody was
 * signed in, the app was closed or the connection gone, and tells all pages when the user is back. A component of its
 * own, since a download re-renders it with every page.
 */
export function AppStartSync({ phase, username, currency }: AppStartSyncProps) {
  const dispatch = useAppDispatch()
  const { requestSync } = useSyncManager()
  const owner = phase === 'user' ? username : undefined
  const collection = useCollectionDataStore(owner, undefined, { syncOnly: true })
  const wantlist = useWantlistDataStore(owner, undefined, { syncOnly: true })
  const [resumes, setResumes] = useState(0)
  const lastSync = useRef('')

  const syncCollection = useEffectEvent((done: () => void) => {
    void collection.checkAndSync(false, done, SyncTrigger.AppStart)
  })
  const syncWantlist = useEffectEvent((done: () => void) => {
    void wantlist.checkAndSync(done, SyncTrigger.AppStart)
  })

  useEffect(() => {
    if (phase === 'nobody') lastSync.current = ''
    sharedSyncState.isAppLoading = phase !== 'nobody' && !(owner && currency)
    if (!owner || !currency) return
    const sync = `${owner}-${currency}`
    if (sync === lastSync.current) return
    lastSync.current = sync
    requestSync({ key: 'COLLECTION', syncFn: (done) => syncCollection(done) })
    requestSync({ key: 'WANTLIST', syncFn: (done) => syncWantlist(done) })
    requestSync({ key: 'SCREENS', syncFn: (done) => void fetchOfflineScreens().then(done) })
  }, [phase, owner, currency, requestSync, resumes])

  const storeWidgetLists = useEffectEvent(() => void collection.storeCollectionItemsInMMKV())
  const copies = collection.rawData
  useEffect(() => {
    if (!copies.length) return
    let isOutdated = false
    // Let the change, or the end of a download, be rendered first.
    void whenIdle().then(() => {
      if (!isOutdated) storeWidgetLists()
    })
    return () => {
      isOutdated = true
    }
  }, [copies])

  useEffect(() => void dispatch(captureApproved()), [phase, dispatch])

  const loadProfile = useEffectEvent(() => void (owner && dispatch(getUserProfile(owner))))
  useEffect(() => onChanged((changed) => changed.some((kind) => counted.has(kind)) && loadProfile()), [])

  const isAllOld = useRef(false)
  const tryAgain = useEffectEvent(async (timeAway = 0) => {
    if (timeAway > LONG_AWAY) isAllOld.current = true
    // Not every bad connection counts as gone, so each way back to the app tries again.
    void dispatch(captureApproved())
    if (hasSyncFailed()) {
      lastSync.current = ''
      setResumes((count) => count + 1)
    }
    const isConnected = await network.isConnected()
    if (isConnected) tellReturn('return')
    // A phone may report itself offline for an instant after a return. If the profile arrives, it is online.
    const hasAnswered = owner ? await dispatch(getUserProfile(owner)) : isConnected
    // Without a connection the old rows stay, and no page shows an error.
    if (!hasAnswered && !(await network.isConnected())) return
    // The pages have not been told yet, or what they loaded then has probably failed like the profile.
    if (!isConnected || !hasAnswered) tellReturn('return')
    if (isAllOld.current) tellReturn('longReturn')
    // What fails now is still out of date at the next return.
    if (hasAnswered) isAllOld.current = false
  })
  useEffect(() => appState.onReturn((timeAway) => void tryAgain(timeAway)), [])
  useEffect(() => network.onReturn(() => void tryAgain()), [])

  return null
}
