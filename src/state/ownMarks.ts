import { useSyncExternalStore } from 'react'
import { sessionMap } from '@/core/sessionMap'
import type { UserCount } from './records'

/** A release as its list holds it. */
type ListRecord = Readonly<Record<string, unknown>>

/** The id of a release, or a master, whose marks count all its versions. */
type Marked = number | `master ${number}`

const kinds = ['in_collection', 'in_wantlist'] as const

type Counts = { [Kind in (typeof kinds)[number]]?: { count: number; at: number } }

/** The latest known counts of how often the user has or wants a release, and the moment of each. */
const latest = sessionMap<Marked, Counts>()
let last = 0
const listeners = new Set<() => void>()

/** A logical time, later than all others so far. */
export const newMoment = () => ++last

/** Reports new counts. For a slow one, pass the moment of the change behind it, so that it overwrites nothing newer. */
export function updateOwnMarks(marked: Marked, marks: UserCount, at = newMoment()) {
  const counts = { ...latest.get(marked) }
  for (const kind of kinds) {
    const count = marks[kind]
    if (count !== undefined && at > (counts[kind]?.at ?? 0)) counts[kind] = { count, at }
  }
  latest.set(marked, counts)
  listeners.forEach((listener) => listener())
}

const subscribe = (listener: () => void) => {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

/** The moment at which a list's record was first drawn, which is soon after it was loaded. */
const firstDrawn = new WeakMap<ListRecord, number>()

function correct(record: ListRecord, marks: UserCount | undefined, counts: Counts | undefined) {
  const drawnAt = firstDrawn.get(record) ?? last
  firstDrawn.set(record, drawnAt)
  const corrected = { ...marks }
  for (const kind of kinds) {
    const news = counts?.[kind]
    if (news && news.at > drawnAt) corrected[kind] = news.count
  }
  return corrected
}

/** The marks that came with a release in a list, corrected by what other pages have learnt since. */
export const ownMarks = (record: ListRecord, releaseId: number, marks?: UserCount) =>
  correct(record, marks, latest.get(releaseId))

/** The same as a hook, which re-renders the component when they change. */
export const useOwnMarks = (record: ListRecord, marked: Marked | undefined, marks?: UserCount) =>
  correct(
    record,
    marks,
    useSyncExternalStore(subscribe, () => (marked === undefined ? undefined : latest.get(marked))),
  )
