import { subscribeTo } from '@/platform/subscribeTo'

/** What lists hold, `market` being the copies that anybody sells. A write names all kinds that it changes, also those of other pages. */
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

/** The ways back to the app, after which what it shows may be old. */
type Return =
  /** The user, or the connection, is back: for what must be right after any absence. */
  | 'return'
  /** After a long absence, once the service has answered or failed: for all others, also where it is not named. */
  | 'longReturn'

/** When a screen reads again. No write can claim that the user is back. */
export type Occasion =
  | Kind
  | Return
  /** From another screen: for what others may change at any time. */
  | 'visit'

const listeners = new Set<(occasions: readonly Occasion[], isUnclear: boolean) => void>()

/**
 * Has the lists of these kinds read again. Screens listen through `useWhenChanged`.
 * @param isUnclear nobody knows whether the write was carried out
 */
export const tellChanged = (changed: readonly Kind[], isUnclear = false) =>
  listeners.forEach((listener) => listener(changed, isUnclear))

export const tellReturn = (occasion: Return) => listeners.forEach((listener) => listener([occasion], false))

export const onChanged = subscribeTo(listeners)
