import { useSyncExternalStore } from 'react'
import { currentSession, onSessionEnd } from '@/core/sessionEnd'
import { beforeSignOut } from '@/core/signInAndOut'
import { storedList } from '@/core/storedList'
import { subscribeTo } from '@/platform/subscribeTo'
import { appState } from '@/platform/appState'
import type { Identifier } from '@/state/records'

const UNDO_TIME = 6000

type Removal = { ids: Identifier[]; session?: number; stopWaiting?: () => void }
type Send = (ids: Identifier[]) => Promise<unknown>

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

type Unsent = { ids: Identifier[]; deletedAt: number }

/** What had no answer when the session ended by itself. What goes out with a page that is being closed counts as sent. */
const unsent = storedList<Unsent>('messagesToDelete')

/** The time to sign in again. Later the user may have taken a message out of the trash on another device. */
const KEPT_FOR = 5 * 60_000

async function deliver(removals: Removal[], send: Send) {
  const ids = removals.flatMap((removal) => removal.ids)
  const stopKeeping = keepForSignIn(ids)
  await send(ids)
  stopKeeping()
  removals.forEach(release)
}

const keepForSignIn = (ids: Identifier[]) =>
  onSessionEnd(() => unsent.prepend({ ids, deletedAt: Date.now() }))

/** Hides messages until their request has ended. By then the list has dropped them, or they are to show again. */
export function removeNow(ids: Identifier[], send: Send) {
  const removal = { ids }
  change({ removals: [...pending.removals, removal] })
  void send(ids).finally(() => release(removal))
}

const waiting = new Set<Removal>()

/**
 * The same for a delete, but the request waits for a while, during which the newest one can be undone. All that wait
 * go out at once when the app leaves the front, where it may be closed, and before a sign-out.
 */
export function removeLater(ids: Identifier[], send: Send) {
  const session = currentSession()
  const finish = async (removals: Removal[]) => {
    if (removals.some((removal) => removal === pending.undoable)) change({ undoable: undefined })
    removals.forEach((removal) => removal.stopWaiting?.())
    // It must not go out in the name of the next user.
    if (session !== currentSession()) removals.forEach(release)
    else if (removals.length > 0) await deliver(removals, send)
  }
  // In one request: a page that is being closed can't wait for the reply to a first one.
  const finishAll = () => finish([...waiting].filter((removal) => removal.session === session))
  const timer = setTimeout(() => finish([removal]), UNDO_TIME)
  // An iPhone is "inactive" as soon as something lies over the app.
  const stops = [
    appState.onChange((state) => state === 'background' && void finishAll()),
    beforeSignOut(finishAll),
    keepForSignIn(ids),
    () => waiting.delete(removal),
  ]
  const stopWaiting = () => {
    clearTimeout(timer)
    stops.forEach((stop) => stop())
  }
  const removal: Removal = { ids, session, stopWaiting }
  waiting.add(removal)
  change({ removals: [...pending.removals, removal], undoable: removal })
}

/** Sends what the same user has deleted right before their session ended by itself. */
export function resumeRemovals(send: Send) {
  const ids = unsent
    .read()
    .flatMap((removal) => (Date.now() - removal.deletedAt < KEPT_FOR ? removal.ids : []))
  unsent.clear()
  if (ids.length === 0) return
  const removal = { ids }
  change({ removals: [...pending.removals, removal] })
  void deliver([removal], send)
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
