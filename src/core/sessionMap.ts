import { onSessionEnd } from './sessionEnd'

/** Keeps what was typed when its page has gone, as long as the same user stays signed in. */
export function sessionMap<Key, Value>() {
  const map = new Map<Key, Value>()
  onSessionEnd(() => map.clear())
  return map
}
