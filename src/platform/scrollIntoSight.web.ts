import type { View } from 'react-native'

/** Scrolls the page just far enough to show the whole view. */
export function scrollIntoSight(view: View): void {
  if (view instanceof HTMLElement) view.scrollIntoView({ block: 'nearest' })
}
