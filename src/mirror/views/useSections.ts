import { useEffect, useState } from 'react'
import { oneStretch, type Stretchable } from '../inStretches'
import type { Sections } from './listSections'

/** Long enough for the sections of a search to come with the drawing that asked for them, in milliseconds. */
const STRETCH = 16

type SectionsOf<T, View> = (records: readonly T[], view: View) => Stretchable<Sections<T>>

interface Shown<T, View> {
  readonly records: readonly T[]
  /** For which the sections stand; absent until the first are ready. */
  readonly view?: View
  readonly sections: Sections<T>
}

interface Job<T, View> {
  readonly records: readonly T[]
  readonly key: string | undefined
  readonly shown: Shown<T, View>
  /** What is still to do. */
  readonly rest?: Stretchable<Shown<T, View>>
}

const NOTHING = { records: [], sections: { data: [], flatData: [] } }

function* toShow<T, View>(records: readonly T[], view: View | undefined, sectionsOf: SectionsOf<T, View>) {
  return view === undefined ? NOTHING : { records, view, sections: yield* sectionsOf(records, view) }
}

function afterStretch<T, View>(job: Job<T, View>): Job<T, View> {
  const step = job.rest && oneStretch(job.rest, STRETCH)
  return step?.done ? { records: job.records, key: job.key, shown: step.value } : job
}

/**
 * The sections of what `useListView` gives. When they take longer than a frame, the last ones stay until the new ones are
 * ready, so a screen takes all that it tells about the list from the `view` and `records` that come with them.
 */
export function useSections<T, View>(
  records: readonly T[],
  view: View | undefined,
  sectionsOf: SectionsOf<T, View>,
): Shown<T, View> {
  const key = JSON.stringify(view)
  const begin = (shown: Shown<T, View>) =>
    afterStretch({ records, key, shown, rest: toShow(records, view, sectionsOf) })

  const [job, setJob] = useState(() => begin(NOTHING))
  if (job.records !== records || job.key !== key) setJob(begin(job.shown))

  useEffect(() => {
    if (!job.rest) return
    const goOn = () => {
      const next = afterStretch(job)
      if (next.rest) timer = setTimeout(goOn)
      else setJob(next)
    }
    let timer = setTimeout(goOn)
    return () => clearTimeout(timer)
  }, [job])

  return job.shown
}
