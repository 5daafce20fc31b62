import { useEffect, useEffectEvent } from 'react'
import { Platform } from 'react-native'
import { navigationRef } from '@/components/routing/navigate'
import { authRedirect } from '@/core/authRedirect'
import { errorText } from '@/core/errorText'
import { logAppError } from '@/core/logAppError'
import { DeepLinkEvent, LuciqFlow, startLuciqFlow } from '@/core/luciqFlow'
import { sessionRestored } from '@/core/restoreSession'
import { bugReporter } from '@/platform/bugReporter'
import { links } from '@/platform/links'
import { followReturnLink } from './followReturnLink'
import { logLink, parseURLForLinking, withoutQuery } from './parseURLForLinking'
import type { SessionPhase } from '../start/startUpEffects'

/** Links of other schemes, and the one that ends a sign-in, are handled by the code that waits for them. */
const isForUs = (link: string) => /^(dozavovive|https?):/.test(link) && !link.startsWith(authRedirect.url)

// Both are kept outside the hook, since the whole navigation can be mounted again, as after a failure. The hook then
// asks again for the link that opened the app, and gets the first one or, on Android, the newest.
const takenLinks = new Set<string>()
let waitingLink: string | undefined

function takeWaitingLink() {
  const link = waitingLink
  waitingLink = undefined
  return link
}

/**
 * To be called when the app's window closes. On Android the script outlives it, and the same link may open the next
 * one. An iPhone keeps naming the link of its first window.
 */
export function forgetLinks() {
  if (Platform.OS !== 'android') return
  takenLinks.clear()
  waitingLink = undefined
}

/**
 * Handles every incoming link. A return from the payment or the identity service is followed at once. Any other link
 * waits until somebody is signed in, and a newer one replaces it.
 */
export function useHandleDeepLinking(phase: SessionPhase, currency: string | undefined) {
  const followWaitingLink = useEffectEvent(() => {
    if (phase !== 'user' || !navigationRef.isReady()) return
    const link = takeWaitingLink()
    if (!link) return
    logLink('URL_PARSED', `Processing pending deep link - url=${withoutQuery(link)}`)
    startLuciqFlow(LuciqFlow.DeepLinkToNavigation)
    parseURLForLinking(link, currency).catch((error: unknown) =>
      logAppError(error, { fingerprint: 'DeepLinking|parseURLForLinking' }),
    )
  })

  useEffect(() => {
    const receive = (event: keyof typeof DeepLinkEvent) => (link: string | null) => {
      if (!link || (event === 'COLD_START_URL' && takenLinks.has(link))) return
      takenLinks.add(link)
      if (isForUs(link)) logLink(event, `url=${withoutQuery(link)}`)
      if (followReturnLink(link) || !isForUs(link)) return
      waitingLink = link
      void sessionRestored().then(() => followWaitingLink())
    }
    links.initialLink().then(receive('COLD_START_URL'), (error: unknown) => {
      bugReporter.log.error(`${DeepLinkEvent.ERROR}: Failed to get initial URL - ${errorText(error)}`)
    })
    return links.onLink(receive('LINK_RECEIVED'))
  }, [])

  useEffect(() => {
    void sessionRestored().then(() => followWaitingLink())
  }, [phase, currency])
}
