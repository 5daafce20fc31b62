import { subscribeTo } from '@/platform/subscribeTo'

/** What lists hold, `market` being the copies that anybody sells. A write names all kinds that it changes, also those of other pages. */
export const recordKinds = [
  'cart',
  'copies',
  'friends',
  'inventory',
  'market',
  'messages',
  'offers',
  'orders',
  'purchases',
  'ratings',
  'reviews',
  'wants',
] as const

/** After `return` the user is back in the app or the connection to the phone, and whatever others may have changed is read again. */
export type Kind = (typeof recordKinds)[number] | 'return'

const listeners = new Set<(changed: readonly Kind[], isUnclear: boolean) => void>()

/**
 * Has the lists of these kinds read again. Screens listen through `useWhenChanged`.
 * @param isUnclear nobody knows whether the write was carried out
 */
export const tellChanged = (changed: readonly Kind[], isUnclear = false) =>
  listeners.forEach((listener) => listener(changed, isUnclear))

export const onChanged = subscribeTo(listeners)
