import { CommonActions } from '@react-navigation/native'
import { useEffect, useRef, useState } from 'react'
import { navigationRef } from '@/components/navigate'
import { ROUTES } from '@/constants/routes'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { config } from '@/core/config'
import { Categories, Consents, initializeOneTrust } from '@/core/consent'
import { logAppError } from '@/core/logAppError'
import { logEvent } from '@/core/logEvent'
import { LuciqFlow, startLuciqFlow, SyncTrigger } from '@/core/luciqFlow'
import { isSignedIn, sessionUser, type SessionUser } from '@/core/sessionUser'
import { storage } from '@/core/storage'
import { sharedSyncState } from '@/mirror/sharedSyncState'
import { useCollectionDataStore } from '@/mirror/useCollectionDataStore'
import { useSyncManager } from '@/mirror/useSyncManager'
import { useWantlistDataStore } from '@/mirror/useWantlistDataStore'
import { appState } from '@/platform/appState'
import { bugReporter } from '@/platform/bugReporter'
import { consentPlatform } from '@/platform/consentPlatform'
import { monitoringApp } from '@/platform/monitoring'
import { splash } from '@/platform/splash'
import { getUserProfile } from '@/state/actions/account'
import { useAppDispatch } from '@/state/hooks'

/** Who is signed in, without the credentials, which change with every renewed token. */
export type SessionPhase = 'pending' | 'nobody' | 'user'

export const phaseOf = (user: SessionUser): SessionPhase =>
  user === 'Pending' ? 'pending' : isSignedIn(user) ? 'user' : 'nobody'

const PENDING_TIME_LIMIT = 15_000

const reportFailure = (step: string, userAttributes?: Record<string, string>) => (error: unknown) =>
  logAppError(error, { fingerprint: `RootNavigator|useEffect|${step}`, userAttributes })

/** Goes on as signed out when the start can't find out who is signed in. */
export function useSessionFailSafe(phase: SessionPhase, clearPendingState: () => void) {
  const giveUp = useRef(clearPendingState)
  useEffect(() => {
    giveUp.current = clearPendingState
  })
  useEffect(() => {
    if (phase !== 'pending') return
    bugReporter.log.info('Fail-safe: Waiting for auth to resolve from Pending')
    const timer = setTimeout(() => {
      if (phaseOf(sessionUser.get()) !== 'pending') return
      bugReporter.log.error(
        'Fail-safe: Auth timed out (15s) - setting unauthenticated. User stuck in Pending state.',
      )
      void logEvent(AnalyticsGeneralEventKey.AUTH_PROVIDER, {
        event: 'fail_safe_pending_timeout',
        reason: 'auth_pending_timeout_15s',
      })
      giveUp.current()
    }, PENDING_TIME_LIMIT)
    return () => clearTimeout(timer)
  }, [phase])
}

/** When somebody's session ends, the screens that showed their data go too. */
export function useFreshStartAfterSession(phase: SessionPhase) {
  const wasSignedIn = useRef(false)
  useEffect(() => {
    if (phase === 'nobody' && wasSignedIn.current) {
      navigationRef.dispatch(CommonActions.reset({ index: 0, routes: [{ name: ROUTES.APP }] }))
    }
    wasSignedIn.current = phase === 'user'
  }, [phase])
}

/** Asks for consent when the user was never asked, and applies what they decided. */
export async function checkIfOTEnabled() {
  const status = await consentPlatform.status(Categories.STRICTLY_NECESSARY)
  if (status === Consents.NOT_GIVEN) return
  if (status === Consents.NOT_GATHERED) consentPlatform.showBanner()
  await initializeOneTrust()
}

export function useConsentCheck(username: string | undefined) {
  useEffect(() => {
    if (username) checkIfOTEnabled().catch(reportFailure('initializeOneTrust'))
  }, [username])
}

const switches = ['downloadImageBoolean', 'appWidget', 'randomItem', 'hapticFeedback']

/** The switches of the app settings are on until the user turns them off. */
export function useSettingsDefaults(username: string | undefined) {
  useEffect(() => {
    try {
      for (const key of switches) storage.set(key, storage.getBoolean(key) ?? true)
    } catch (error) {
      reportFailure('initializeSettings')(error)
    }
  }, [username])
}

export function useFirstFlows(phase: SessionPhase) {
  const isStarted = useRef(false)
  useEffect(() => {
    if (phase === 'nobody') bugReporter.log.info('RootNavigator: User not authenticated on app start')
    if (phase !== 'user' || isStarted.current) return
    isStarted.current = true
    bugReporter.log.info('RootNavigator: User authenticated - starting Luciq flows')
    startLuciqFlow(LuciqFlow.StartToSearchBar)
    startLuciqFlow(LuciqFlow.StartToBarcode)
  }, [phase])
}

/** Registers the app with the monitoring services, shows it, and counts the launch. */
export function useLaunch(phase: SessionPhase, username: string | undefined) {
  useEffect(() => {
    const { projectId, appId } = config
    if (monitoringApp.list().length === 0) {
      const attributes = { projectId, appId }
      monitoringApp.initialise(attributes).catch(reportFailure('firebase.initializeApp', attributes))
    }
    if (phase === 'pending') {
      bugReporter.log.info('RootNavigator: Session pending, the splash screen stays')
    } else {
      bugReporter.log.info(`RootNavigator: Hiding the splash screen, user=${username}, session=${phase}`)
      splash.hide({ fade: true }).then(
        () => bugReporter.log.info('RootNavigator: Splash screen hidden'),
        (error: unknown) => {
          bugReporter.log.error('RootNavigator: The splash screen could not be hidden')
          reportFailure('SplashScreen.hide')(error)
        },
      )
    }
    void logEvent(AnalyticsGeneralEventKey.APP_LAUNCH)
  }, [phase, username])
}

const isSyncStuck = () =>
  sharedSyncState.collectionCheckingSync ||
  sharedSyncState.collectionSyncing ||
  sharedSyncState.wantlistCheckingSync ||
  sharedSyncState.wantlistSyncing

function clearSyncFlags() {
  sharedSyncState.collectionCheckingSync = false
  sharedSyncState.collectionSyncing = false
  sharedSyncState.wantlistCheckingSync = false
  sharedSyncState.wantlistSyncing = false
  sharedSyncState.currentSyncType = null
}

/**
 * Brings the stored collection and wantlist up to date: once for each user and display currency, and again when the
 * app returns to the foreground after the system cut a running download.
 */
export function useAppStartSync(
  phase: SessionPhase,
  username: string | undefined,
  currency: string | undefined,
) {
  const dispatch = useAppDispatch()
  const { requestSync } = useSyncManager()
  const owner = phase === 'user' ? username : undefined
  const collection = useCollectionDataStore(owner)
  const wantlist = useWantlistDataStore(owner, undefined, { syncOnly: true })
  const [resumes, setResumes] = useState(0)
  const lastSync = useRef('')
  const check = useRef({ collection: collection.checkAndSync, wantlist: wantlist.checkAndSync })

  useEffect(() => {
    check.current = { collection: collection.checkAndSync, wantlist: wantlist.checkAndSync }
  })

  useEffect(() => {
    if (phase === 'nobody') lastSync.current = ''
    sharedSyncState.isAppLoading = phase !== 'nobody' && !(owner && currency)
    if (!owner || !currency) return
    const sync = `${owner}-${currency}`
    if (sync === lastSync.current) return
    lastSync.current = sync
    requestSync({
      key: 'COLLECTION',
      syncFn: (done) => void check.current.collection(false, done, SyncTrigger.AppStart),
    })
    requestSync({
      key: 'WANTLIST',
      syncFn: (done) => void check.current.wantlist(done, SyncTrigger.AppStart),
    })
  }, [phase, owner, currency, requestSync, resumes])

  const copies = collection.formattedData.length
  const storeWidgetLists = useRef(collection.storeCollectionItemsInMMKV)
  useEffect(() => {
    storeWidgetLists.current = collection.storeCollectionItemsInMMKV
  })
  useEffect(() => {
    if (copies > 0) void storeWidgetLists.current()
  }, [copies])

  useEffect(() => {
    let last = appState.current()
    return appState.onChange((state) => {
      const isReturn = last !== 'active' && state === 'active'
      last = state
      if (!isReturn) return
      if (isSyncStuck()) {
        clearSyncFlags()
        lastSync.current = ''
        setResumes((count) => count + 1)
      }
      if (owner) void dispatch(getUserProfile(owner))
    })
  }, [owner, dispatch])
}
