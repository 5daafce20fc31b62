import { CommonActions } from '@react-navigation/native'
import { useEffect, useEffectEvent, useRef } from 'react'
import { navigationRef } from '@/components/routing/navigate'
import { ROUTES } from '@/constants/routes'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { config } from '@/core/config'
import { Categories, Consents, initializeOneTrust } from '@/core/consent'
import { logAppError } from '@/core/logAppError'
import { logEvent } from '@/core/logEvent'
import { LuciqFlow, startLuciqFlow } from '@/core/luciqFlow'
import { isSignedIn, sessionUser, type SessionUser } from '@/core/sessionUser'
import { storage } from '@/core/storage'
import { bugReporter } from '@/platform/bugReporter'
import { consentPlatform } from '@/platform/consentPlatform'
import { monitoringApp } from '@/platform/monitoring'
import { splash } from '@/platform/splash'
import { initializeSetting } from '@/utils/initializeSetting'

/** Who is signed in, without the credentials, which change with every renewed token. */
export type SessionPhase = 'pending' | 'nobody' | 'user'

export const phaseOf = (user: SessionUser): SessionPhase =>
  user === 'Pending' ? 'pending' : isSignedIn(user) ? 'user' : 'nobody'

const PENDING_TIME_LIMIT = 15_000

const reportFailure = (step: string, userAttributes?: Record<string, string>) => (error: unknown) =>
  logAppError(error, { fingerprint: `RootNavigator|useEffect|${step}`, userAttributes })

/** Goes on as signed out when the start can't find out who is signed in. */
export function useSessionFailSafe(phase: SessionPhase, clearPendingState: () => void) {
  const giveUp = useEffectEvent(clearPendingState)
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
      giveUp()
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

function initializeSwitches() {
  try {
    for (const key of switches) {
      initializeSetting(storage.getBoolean(key), (value) => storage.set(key, value))
    }
  } catch (error) {
    reportFailure('initializeSettings')(error)
  }
}

/** The switches of the app settings are on until the user turns them off. */
export function useSettingsDefaults(username: string | undefined) {
  useEffect(initializeSwitches, [username])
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
