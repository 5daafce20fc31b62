import { action, type Action, type Changes, type StateOf } from './slice'
import { slices } from './slices/slices'
import { types } from './types'

type Slices = typeof slices

export type RootState = { [Key in keyof Slices]: StateOf<Slices[Key]> }

type Change = { key: string; initial: Record<string, unknown>; change: NonNullable<Changes[keyof Changes]> }

const initialState = Object.fromEntries(
  Object.entries(slices).map(([key, { initial }]) => [key, initial]),
) as RootState

/** The slices that each action type changes, so that a dispatch skips all others. */
const changesByType = new Map<string, Change[]>()

for (const [key, { initial, changes }] of Object.entries(slices)) {
  for (const [actionKey, change] of changes.flatMap((table) => Object.entries(table))) {
    const type = types[actionKey as keyof typeof types]
    changesByType.set(type, [...(changesByType.get(type) ?? []), { key, initial, change }])
  }
}

export function rootReducer(state = initialState, { type, payload }: Action): RootState {
  if (type === types.LOG_OUT) return initialState
  const changes = changesByType.get(type)
  if (!changes) return state

  const before: Record<string, Record<string, unknown>> = state
  const after = { ...before }
  for (const { key, initial, change } of changes) {
    after[key] = { ...after[key], ...change(before[key] ?? initial, payload, initial) }
  }
  return after as RootState
}

/** Resets all slices. `endSession` does this, and also discards pending replies. */
export const logoutReducer = action('LOG_OUT')
