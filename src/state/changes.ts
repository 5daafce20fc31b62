import { subscribeTo } from '@/platform/subscribeTo'

/** What lists hold. A write names all kinds that it changes, also those of other pages. */
export type Kind =
  'copies' | 'friends' | 'inventory' | 'messages' | 'offers' | 'orders' | 'purchases' | 'ratings' | 'wants'

const listeners = new Set<(changed: readonly Kind[]) => void>()

/** Has the lists of these kinds read again. Screens listen through `useWhenChanged`. */
export const tellChanged = (changed: readonly Kind[]) => listeners.forEach((listener) => listener(changed))

export const onChanged = subscribeTo(listeners)
