import { useEffect, useEffectEvent, useRef } from 'react'
import { navigationRef } from '@/components/routing/navigate'
import { authRedirect } from '@/core/authRedirect'
import { errorText } from '@/core/errorText'
import { logAppError } from '@/core/logAppError'
import { DeepLinkEvent, LuciqFlow, startLuciqFlow } from '@/core/luciqFlow'
import { sessionRestored } from '@/core/restoreSession'
import { bugReporter } from '@/platform/bugReporter'
import { links } from '@/platform/links'
import { logLink, parseURLForLinking, withoutQuery } from './parseURLForLinking'
import type { SessionPhase } from '../start/startUpEffects'

/** Links of other schemes belong to whoever waits for them, and so does the one that ends a sign-in. */
const isForUs = (link: string) => /^(dozavovive|https?):/.test(link) && !link.startsWith(authRedirect.url)

/** The link that opened the app counts once, also when the navigation is drawn anew after a failure. */
let lastHandled: string | undefined

/** Holds an incoming link until somebody is signed in, then follows it. A newer link takes the place of a waiting one. */
export function useHandleDeepLinking(phase: SessionPhase, currency: string | undefined) {
  const pending = useRef<string>(undefined)

  const followPending = useEffectEvent(() => {
    const link = pending.current
    if (!link || phase !== 'user' || !navigationRef.isReady()) return
    logLink('URL_PARSED', `Processing pending deep link - url=${withoutQuery(link)}`)
    startLuciqFlow(LuciqFlow.DeepLinkToNavigation)
    lastHandled = link
    pending.current = undefined
    parseURLForLinking(link, currency).catch((error: unknown) =>
      logAppError(error, { fingerprint: 'DeepLinking|parseURLForLinking' }),
    )
  })

  useEffect(() => {
    const receive = (event: keyof typeof DeepLinkEvent) => (link: string | null) => {
      if (!link || !isForUs(link) || (event === 'COLD_START_URL' && link === lastHandled)) return
      logLink(event, `url=${withoutQuery(link)}`)
      pending.current = link
      void sessionRestored().then(() => followPending())
    }
    links.initialLink().then(receive('COLD_START_URL'), (error: unknown) => {
      bugReporter.log.error(`${DeepLinkEvent.ERROR}: Failed to get initial URL - ${errorText(error)}`)
    })
    return links.onLink(receive('LINK_RECEIVED'))
  }, [])

  useEffect(() => {
    void sessionRestored().then(() => followPending())
  }, [phase, currency])
}
