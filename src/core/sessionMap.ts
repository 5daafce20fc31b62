import { onSessionEnd } from './sessionEnd'

/** A map that is emptied when the session ends, for what outlives its page but is not for the next user. */
export function sessionMap<Key, Value>() {
  const map = new Map<Key, Value>()
  onSessionEnd(() => map.clear())
  return map
}
