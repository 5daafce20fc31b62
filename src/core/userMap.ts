import { userData } from './userData'

/**
 * A map for what a user has typed or been shown. Unlike a `sessionMap` it outlives a session that ends by itself, for the
 * same user's next sign-in.
 */
export function userMap<Key, Value>() {
  const map = new Map<Key, Value>()
  userData.push([() => map.clear()])
  return map
}
