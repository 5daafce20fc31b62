import { subscribeTo } from '@/platform/subscribeTo'

/**
 * The kinds of record in lists; `market` means copies for sale by anybody, and what they cost this user. A write names all
 * kinds that it changes, also those of other pages.
 */
export type Kind =
  | 'cart'
  | 'copies'
  | 'friends'
  | 'inventory'
  | 'market'
  | 'messages'
  | 'offers'
  | 'orders'
  | 'purchases'
  | 'ratings'
  | 'reviews'
  | 'wants'

/** The kinds of return to the app, after which its content may be out of date. */
type Return =
  /** The user or the connection is back. For what must be right after any absence. */
  | 'return'
  /**
   * After a long absence, once the service has answered or failed. Whatever does not listen to 'return' loads again, even
   * if it does not name this.
   */
  | 'longReturn'

/** What makes a screen load its data again. Not always a `Kind`, since no write can claim that the user is back. */
export type Occasion =
  | Kind
  | Return
  /** A return from another screen. For what others may change at any time. */
  | 'visit'

const listeners = new Set<(occasions: readonly Occasion[], isUnclear: boolean) => void>()

/**
 * Makes the lists of these kinds load again. Screens listen through `useWhenChanged`.
 * @param isUnclear nobody knows whether the write was carried out
 */
export const tellChanged = (changed: readonly Kind[], isUnclear = false) =>
  listeners.forEach((listener) => listener(changed, isUnclear))

export const tellReturn = (occasion: Return) => listeners.forEach((listener) => listener([occasion], false))

export const onChanged = subscribeTo(listeners)
