import { sessionMap } from './sessionMap'

/**
 * For replies that are stored outside the page that asked for them. A reply may be overtaken by a newer one, or by a
 * write, and is then out of date.
 */
export function replyOrder() {
  let last = 0
  const newest = sessionMap<unknown, number>()
  return {
    /**
     * Call it before a request about `subject`. Once the reply is there, the returned function tells whether it is the
     * newest.
     */
    ask(subject: unknown) {
      const asked = ++last
      return () => {
        if (asked < (newest.get(subject) ?? 0)) return false
        newest.set(subject, asked)
        return true
      }
    },
    /** Call it once a write has ended. Replies to earlier requests are then out of date. */
    wrote: (subject: unknown) => void newest.set(subject, ++last),
  }
}
