import { useSyncExternalStore } from 'react'
import { currentSession } from '@/core/sessionEnd'
import { subscribeTo } from '@/platform/subscribeTo'
import { appState } from '@/platform/appState'
import type { Identifier } from '@/state/records'

const UNDO_TIME = 6000

type Removal = { ids: Identifier[]; stopWaiting?: () => void }

// Kept outside the inbox: a delete goes out after the screen has been left, and a new inbox must not show its rows.
let pending: { removals: Removal[]; undoable?: Removal } = { removals: [] }
const listeners = new Set<() => void>()

function change(changes: Partial<typeof pending>) {
  pending = { ...pending, ...changes }
  listeners.forEach((listener) => listener())
}

const subscribe = subscribeTo(listeners)

const release = (removal: Removal) =>
  change({ removals: pending.removals.filter((each) => each !== removal) })

/** Hides messages until their request has ended. By then the slice has dropped them, or they are to show again. */
export function removeNow(ids: Identifier[], send: () => Promise<unknown>) {
  const removal = { ids }
  change({ removals: [...pending.removals, removal] })
  void send().finally(() => release(removal))
}

/**
 * The same, but the request waits for a while, during which the newest removal can be undone. It goes out at once when
 * the app leaves the front, where it may be closed.
 */
export function removeLater(ids: Identifier[], send: () => Promise<unknown>) {
  const session = currentSession()
  const finish = () => {
    stopWaiting()
    if (pending.undoable === removal) change({ undoable: undefined })
    // It must not go out in the name of the next user.
    if (session !== currentSession()) release(removal)
    else void send().finally(() => release(removal))
  }
  const timer = setTimeout(finish, UNDO_TIME)
  const stopListening = appState.onChange((state) => state !== 'active' && finish())
  const stopWaiting = () => {
    clearTimeout(timer)
    stopListening()
  }
  const removal: Removal = { ids, stopWaiting }
  change({ removals: [...pending.removals, removal], undoable: removal })
}

export function undoRemoval() {
  const { undoable } = pending
  if (!undoable) return
  undoable.stopWaiting?.()
  change({ undoable: undefined })
  release(undoable)
}

export function usePendingRemovals() {
  const { removals, undoable } = useSyncExternalStore(subscribe, () => pending)
  return {
    hiddenIds: new Set(removals.flatMap(({ ids }) => ids.map(String))),
    canUndo: undoable !== undefined,
  }
}
