import { useEffect, useEffectEvent, useRef, useState } from 'react'

type Held<Data> = { subject: string; data?: Data; hasFailed?: boolean; error?: unknown }

/**
 * Loads one record. `subject` names what is loaded; another subject starts anew. Replies to outdated requests are dropped,
 * and a failure keeps what is shown.
 */
export function useLoaded<Data>(subject: string, load: () => Promise<Data>) {
  const [held, setHeld] = useState<Held<Data>>({ subject })
  if (held.subject !== subject) setHeld({ subject })

  // The request whose reply counts; none while nothing is under way.
  const newest = useRef<Record<string, unknown>>(null)

  /** Gives the record, or nothing after a failure. */
  const reload = async () => {
    const request = {}
    newest.current = request
    const change: Partial<Held<Data>> = await load().then(
      // Some requests resolve to undefined when they fail.
      (data) => (data === undefined ? { hasFailed: true } : { data }),
      (error: unknown) => ({ hasFailed: true, error }),
    )
    if (newest.current === request) {
      newest.current = null
      setHeld(({ subject, data }) => ({ subject, data, ...change }))
    }
    return change.data
  }

  const start = useEffectEvent(reload)
  useEffect(() => {
    void start()
    return () => {
      newest.current = null
    }
  }, [subject])

  const { data, hasFailed = false, error } = held
  return {
    data,
    hasFailed,
    error,
    isLoading: data === undefined && !hasFailed,
    /** Loads again, while the old record stays. */
    reload,
    /** After a failure: shows that it loads again. */
    retry: () => {
      setHeld(({ subject, data }) => ({ subject, data }))
      return reload()
    },
    /** Changes the record, where it is already known what the service holds. */
    change: (to: (data: Data) => Data) => {
      setHeld((now) => (now.data === undefined ? now : { ...now, data: to(now.data) }))
      // The reply that is under way may be from before the change.
      if (newest.current) void reload()
    },
  }
}
