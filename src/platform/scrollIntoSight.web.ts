import type { View } from 'react-native'

/** Scrolls the list around a view until the whole view is at least `margin` above the list's lower edge. */
export function scrollIntoSight(view: View, margin: number): void {
  if (!(view instanceof HTMLElement)) return
  let list = view.parentElement
  while (list && getComputedStyle(list).overflowY !== 'auto') list = list.parentElement
  if (!list) return
  const [shown, own] = [list.getBoundingClientRect(), view.getBoundingClientRect()]
  const hidden = own.bottom + margin - shown.bottom
  if (hidden > 0) list.scrollTop += Math.min(hidden, own.top - shown.top)
}
