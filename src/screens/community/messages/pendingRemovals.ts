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

// Kept outside the inbox: a delete is sent after the screen has been left, and a new inbox must not show its rows.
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

/** Deletes that had no answer when the session ended by itself. Those sent as the page was closed count as answered. */
const unsent = storedList<Unsent>('messagesToDelete')

/** How long they wait for the next sign-in. Later the user may have restored a message on another device. */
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
 * The same for a delete, but its request waits for a while, during which the newest delete can be undone. All pending
 * ones are sent at once when the app goes to the background, where it may be closed, and before a sign-out.
 */
export function removeLater(ids: Identifier[], send: Send) {
  const session = currentSession()
  const finish = async (removals: Removal[]) => {
    if (removals.some((removal) => removal === pending.undoable)) change({ undoable: undefined })
    removals.forEach((removal) => removal.stopWaiting?.())
    // It must not be sent on behalf of the next user.
    if (session !== currentSession()) removals.forEach(release)
    else if (removals.length > 0) await deliver(removals, send)
  }
  // In one request: a page that is being closed can't wait for the reply to a first one.
  const finishAll = () => finish([...waiting].filter((removal) => removal.session === session))
  const timer = setTimeout(() => finish([removal]), UNDO_TIME)
  // Not on "inactive", which an iPhone reports as soon as something covers the app.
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
