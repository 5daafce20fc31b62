import type { NavigationState } from '@react-navigation/native'

/** The screen in front of each open stack. */
type Fronts = ReadonlyMap<string, string>

function frontsOf(state: NavigationState): Fronts {
  const fronts = new Map<string, string>()
  const look = ({ type, key, index, routes }: NavigationState) => {
    const front = routes[index]
    if (type === 'stack' && front) fronts.set(key, front.key)
    for (const { state: inner } of routes) if (inner?.stale === false) look(inner)
  }
  look(state)
  return fronts
}

/** Calls `changed` when a stack gets another screen in front. Showing another tab as it was left is no such change. */
export function createFrontWatch(changed: () => void) {
  let last: Fronts = new Map()
  return (state: NavigationState | undefined) => {
    if (!state) return
    const fronts = frontsOf(state)
    const isNew = [...fronts].some(([stack, front]) => last.has(stack) && last.get(stack) !== front)
    last = fronts
    if (isNew) changed()
  }
}
