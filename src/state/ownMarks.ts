import { useSyncExternalStore } from 'react'
import { sessionMap } from '@/core/sessionMap'
import type { UserCount } from './records'

/** A release as its list holds it. */
type ListRecord = Readonly<Record<string, unknown>>

/** The id of a release, or a master, whose marks count all its versions. */
type Marked = number | `master ${number}`

type Learnt = { marks: UserCount; at: number }

/** What was told last about how often the user has or wants a release, numbered in the order of telling. */
const latest = sessionMap<Marked, Learnt>()
let last = 0
const listeners = new Set<() => void>()

export function learnMarks(marked: Marked, marks: UserCount) {
  latest.set(marked, { marks: { ...latest.get(marked)?.marks, ...marks }, at: ++last })
  listeners.forEach((listener) => listener())
}

const subscribe = (listener: () => void) => {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

/** What had been told when a list's record was first drawn, which is soon after it came. */
const firstDrawn = new WeakMap<ListRecord, number>()

function correct(record: ListRecord, marks: UserCount | undefined, learnt: Learnt | undefined) {
  const drawnAt = firstDrawn.get(record) ?? last
  firstDrawn.set(record, drawnAt)
  return learnt && learnt.at > drawnAt ? { ...marks, ...learnt.marks } : marks
}

/** The marks that came with a release in a list, corrected by what other pages have learnt since. */
export const ownMarks = (record: ListRecord, releaseId: number, marks?: UserCount) =>
  correct(record, marks, latest.get(releaseId))

/** The same for a component, which is drawn again when they change. */
export const useOwnMarks = (record: ListRecord, marked: Marked | undefined, marks?: UserCount) =>
  correct(
    record,
    marks,
    useSyncExternalStore(subscribe, () => (marked === undefined ? undefined : latest.get(marked))),
  )
