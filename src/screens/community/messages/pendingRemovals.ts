import { useSyncExternalStore } from 'react'
import { onSessionEnd } from '@/core/sessionEnd'
import { beforeSignOut } from '@/core/signInAndOut'
import { storedList } from '@/core/storedList'
import { subscribeTo } from '@/platform/subscribeTo'
import { appState } from '@/platform/appState'
import type { Identifier } from '@/state/records'

const UNDO_TIME = 6000

type Removal = { ids: Identifier[]; deletedAt?: number; stopWaiting?: () => void }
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

/** How old they may be at the next sign-in. Later the user may have restored a message on another device. */
const KEPT_FOR = 5 * 60_000

// The next user must neither see these removals nor send them.
onSessionEnd(() => {
  const { removals } = pending
  change({ removals: [], undoable: undefined })
  removals.forEach((removal) => removal.stopWaiting?.())
  for (const { ids, deletedAt } of removals) if (deletedAt) unsent.prepend({ ids, deletedAt })
})

async function deliver(removals: Removal[], send: Send) {
  await send(removals.flatMap(({ ids }) => ids))
  removals.forEach(release)
}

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
  const finish = async (removals: Removal[]) => {
    if (removals.some((removal) => removal === pending.undoable)) change({ undoable: undefined })
    removals.forEach((removal) => removal.stopWaiting?.())
    if (removals.length > 0) await deliver(removals, send)
  }
  // In one request: a page that is being closed can't wait for the reply to a first one.
  const finishAll = () => finish([...waiting])
  const timer = setTimeout(() => finish([removal]), UNDO_TIME)
  // Not on "inactive", which an iPhone reports as soon as something covers the app.
  const stops = [
    appState.onChange((state) => state === 'background' && void finishAll()),
    beforeSignOut(finishAll),
    () => waiting.delete(removal),
  ]
  const stopWaiting = () => {
    clearTimeout(timer)
    stops.forEach((stop) => stop())
  }
  const removal: Removal = { ids, deletedAt: Date.now(), stopWaiting }
  waiting.add(removal)
  change({ removals: [...pending.removals, removal], undoable: removal })
}

/** Sends what the same user has deleted right before their session ended by itself. */
export function resumeRemovals(send: Send) {
  const removals = unsent.read().filter(({ deletedAt }) => Date.now() - deletedAt < KEPT_FOR)
  unsent.clear()
  if (removals.length === 0) return
  change({ removals: [...pending.removals, ...removals] })
  void deliver(removals, send)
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
