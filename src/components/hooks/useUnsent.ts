import { useState } from 'react'

/**
 * What the user has typed and is being sent, or could not be. It is kept in a `sessionMap` under the key, since its
 * sheet may close and its page may be left before the answer comes.
 */
export function useUnsent<Key, Value>(kept: Map<Key, Value>, key: Key) {
  const [unsent, setUnsent] = useState(() => kept.get(key))

  const keepUnsent = (value: Value | undefined) => {
    if (value === undefined) kept.delete(key)
    else kept.set(key, value)
    setUnsent(value)
  }
  return [unsent, keepUnsent] as const
}
