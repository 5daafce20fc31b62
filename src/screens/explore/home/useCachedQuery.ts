import { useEffectEvent, useLayoutEffect, useRef, useState } from 'react'
import { shallowEqual } from 'react-redux'
import { useIsFirstPaintDone } from '@/components/hooks/useIsFirstPaintDone'
import { logAppError } from '@/core/logAppError'
import { currentSession, onSessionEnd } from '@/core/sessionEnd'
import { getItem, setItem, storage } from '@/core/storage'
import { isSignedInAs } from './isSignedInAs'

type Query<Value> = {
  key: string | null
  data: Value | null
  isStale: boolean
  isFetching: boolean
  error: unknown
}

type Options = {
  /** Groups its failures in the error reports. */
  fingerprint?: string
  /** The value is fetched again whenever this changes. */
  reloadOn?: number
  /** Whose value it is. Once that user has signed out, it is neither fetched nor stored. */
  owner?: string
}

onSessionEnd(() => {
  for (const key of storage.getAllKeys()) if (key.startsWith('home:')) storage.remove(key)
})

/** What was stored under the key; null also for a text that can't be read. */
function safeReadCache<Value>(key: string | null) {
  try {
    return key ? (getItem(key) as Value | null) : null
  } catch {
    return null
  }
}

function startQuery<Value>(key: string | null): Query<Value> {
  const data = safeReadCache<Value>(key)
  return { key, data, isStale: data !== null, isFetching: Boolean(key), error: null }
}

/**
 * Returns the value that is stored under the key, from the first render on, and fetches a fresh one, which then
 * replaces it. A failure keeps what is shown, and so does undefined from `fetchValue`. Without a key nothing is read
 * or fetched.
 */
export function useCachedQuery<Value>(
  key: string | null,
  fetchValue: () => Promise<Value | undefined>,
  { fingerprint, reloadOn, owner }: Options = {},
) {
  const [query, setQuery] = useState(() => startQuery<Value>(key))
  if (query.key !== key) setQuery(startQuery(key))

  const latest = useRef({ key, fetchValue })
  useLayoutEffect(() => {
    latest.current = { key, fetchValue }
  })

  const requests = useRef({ sent: 0, shown: 0 })

  const refetch = async () => {
    if (!key) return
    const session = currentSession()
    const request = ++requests.current.sent
    const change = (part: Partial<Query<Value>>) =>
      setQuery((now) => {
        const next = { ...now, ...part }
        return now.key !== key || shallowEqual(now, next) ? now : next
      })

    const hasOwnerLeft = () => owner !== undefined && !isSignedInAs(owner)
    if (hasOwnerLeft()) return change({ isFetching: false })

    change({ isFetching: true, error: null })
    const load = async () => {
      const data = await latest.current.fetchValue()
      // Neither the next user nor the next key may get what was asked for the one before.
      if (session !== currentSession() || hasOwnerLeft() || latest.current.key !== key) return
      if (data === undefined || request < requests.current.shown) return
      requests.current.shown = request
      change({ data, isStale: false })
      void setItem(key, data)
    }
    await load().catch((error: unknown) => {
      change({ error })
      if (session === currentSession())
        logAppError(error, { fingerprint: fingerprint ?? `useCachedQuery|${key}` })
    })
    change({ isFetching: false })
  }

  const start = useEffectEvent(() => void refetch())
  // The app's first paint does not wait for requests whose stored values can be shown.
  const [isUrgent] = useState(query.data === null)
  const mayAsk = useIsFirstPaintDone() || isUrgent
  const askedFor = useRef<string>(undefined)
  // In a layout effect, since a request that starts before the paint may be answered in time for it. `askedFor` keeps a
  // frozen screen that comes back to the front from repeating it.
  useLayoutEffect(() => {
    const wanted = `${reloadOn} ${key}`
    if (!mayAsk || askedFor.current === wanted) return
    askedFor.current = wanted
    start()
  }, [mayAsk, key, reloadOn])

  const { data, isStale, isFetching, error } = query
  return { data, isLoading: isFetching && data === null, isFetching, isStale, error, refetch }
}
