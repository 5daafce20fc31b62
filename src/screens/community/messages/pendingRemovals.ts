import { useSyncExternalStore } from 'react'
import { currentSession } from '@/core/sessionEnd'
import { beforeSignOut } from '@/core/signInAndOut'
import { storedList } from '@/core/storedList'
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

/** What has gone out without an answer yet. The app may be closed, or the session end, before it has arrived. */
const unanswered = storedList<Identifier>('messagesToDelete')

const without = (ids: Identifier[]) => unanswered.read().filter((id) => !ids.includes(id))

async function deliver(removal: Removal, send: () => Promise<unknown>) {
  const session = currentSession()
  unanswered.write([...without(removal.ids), ...removal.ids])
  await send()
  release(removal)
  if (session === currentSession()) unanswered.write(without(removal.ids))
}

/** Hides messages until their request has ended. By then the slice has dropped them, or they are to show again. */
export function removeNow(ids: Identifier[], send: () => Promise<unknown>) {
  const removal = { ids }
  change({ removals: [...pending.removals, removal] })
  void send().finally(() => release(removal))
}

/**
 * The same for a delete, but the request waits for a while, during which the newest one can be undone. It goes out at
 * once when the app leaves the front, where it may be closed, and before a sign-out.
 */
export function removeLater(ids: Identifier[], send: () => Promise<unknown>) {
  const session = currentSession()
  const finish = async () => {
    stopWaiting()
    if (pending.undoable === removal) change({ undoable: undefined })
    // It must not go out in the name of the next user.
    if (session !== currentSession()) release(removal)
    else await deliver(removal, send)
  }
  const timer = setTimeout(finish, UNDO_TIME)
  // An iPhone is "inactive" as soon as something lies over the app.
  const stops = [appState.onChange((state) => state === 'background' && void finish()), beforeSignOut(finish)]
  const stopWaiting = () => {
    clearTimeout(timer)
    stops.forEach((stop) => stop())
  }
  const removal: Removal = { ids, stopWaiting }
  change({ removals: [...pending.removals, removal], undoable: removal })
}

/** Sends again what had no answer when the app was closed. */
export function resumeRemovals(send: (ids: Identifier[]) => Promise<unknown>) {
  const known = new Set(pending.removals.flatMap(({ ids }) => ids))
  const ids = unanswered.read().filter((id) => !known.has(id))
  if (ids.length === 0) return
  const removal = { ids }
  change({ removals: [...pending.removals, removal] })
  void deliver(removal, () => send(ids))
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
