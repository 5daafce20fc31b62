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
  /** The user, or the connection, is back: for what must be right after any absence. */
  | 'return'
  /** After a long absence, once the service answers: for all others. */
  | 'all'

const listeners = new Set<(changed: readonly Kind[], isUnclear: boolean) => void>()

/**
 * Has the lists of these kinds read again. Screens listen through `useWhenChanged`.
 * @param isUnclear nobody knows whether the write was carried out
 */
export const tellChanged = (changed: readonly Kind[], isUnclear = false) =>
  listeners.forEach((listener) => listener(changed, isUnclear))

export const onChanged = subscribeTo(listeners)
