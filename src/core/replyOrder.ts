import { sessionMap } from './sessionMap'

/**
 * For replies that are kept outside the page that has asked. One may be overtaken by a newer one, or by a write, and
 * what it tells is then out of date.
 */
export function replyOrder() {
  let last = 0
  const newest = sessionMap<unknown, number>()
  return {
    /** Call it before asking about something. With the reply there, what it gives tells whether that is the newest. */
    ask(subject: unknown) {
      const asked = ++last
      return () => {
        if (asked < (newest.get(subject) ?? 0)) return false
        newest.set(subject, asked)
        return true
      }
    },
    /** Call it once a write has ended. What was asked before is out of date. */
    wrote: (subject: unknown) => void newest.set(subject, ++last),
  }
}
