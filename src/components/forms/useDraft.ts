import { useEffect, useEffectEvent, useState } from 'react'
import { onSessionEnd } from '@/core/sessionEnd'

/**
 * Puts what is typed into a `userMap` when the session ends under its form, which then closes. The same user finds it
 * there after signing in again. `typed` is undefined while there is nothing to keep.
 */
export function useKeptForSignIn<Key, Typed>(kept: Map<Key, Typed>, key: Key, typed: Typed | undefined) {
  const keep = useEffectEvent(() => {
    if (typed !== undefined) kept.set(key, typed)
  })
  useEffect(() => onSessionEnd(() => keep()), [])
}

/**
 * What is typed into a form that sends something new. It begins with what an earlier opening has left in the `userMap`,
 * such as a text that could not be sent; whoever sends the draft puts it there or takes it out.
 *
 * @param staysTyped also keeps what was never sent, until somebody takes it out
 */
export function useDraft<Key, Draft extends Record<string, string>>(
  kept: Map<Key, Draft>,
  key: Key,
  empty: Draft,
  staysTyped = false,
) {
  const [start] = useState(() => kept.get(key) ?? empty)
  const [draft, setDraft] = useState(start)
  useKeptForSignIn(kept, key, draft === start ? undefined : draft)

  const change = (part: Partial<Draft>) => {
    const changed = { ...draft, ...part }
    setDraft(changed)
    if (staysTyped || kept.has(key)) kept.set(key, changed)
  }
  return [draft, change] as const
}
