import { useEffect, useState } from 'react'
import { runChunk, type PausableWork } from '../runInChunks'

/** Long enough for the sections of a search to be ready within the same render, in milliseconds. */
const CHUNK_TIME = 16

interface Shown<T, View, Result> {
  readonly records: readonly T[]
  /** The view that gave this result; absent until the first is ready. */
  readonly view?: View
  readonly result: Result
}

interface Job<T, View, Result> {
  readonly records: readonly T[]
  readonly key: string | undefined
  readonly shown: Shown<T, View, Result>
  /** What is still to do. */
  readonly rest?: PausableWork<Shown<T, View, Result>>
}

/** The last result of the same view, if there is one, can save most of the work after a small change. */
type Work<T, View, Result> = (
  records: readonly T[],
  view: View,
  last?: Shown<T, View, Result>,
) => PausableWork<Result>

function afterChunk<T, View, Result>(job: Job<T, View, Result>): Job<T, View, Result> {
  const step = job.rest && runChunk(job.rest, CHUNK_TIME)
  return step?.done ? { records: job.records, key: job.key, shown: step.value } : job
}

function* toShow<T, View, Result>(
  records: readonly T[],
  view: View,
  work: Work<T, View, Result>,
  last?: Shown<T, View, Result>,
): PausableWork<Shown<T, View, Result>> {
  return { records, view, result: yield* work(records, view, last) }
}

/**
 * The result of `work` on a long list, or `nothing` before the first one. When it takes longer than a frame, the last
 * result stays until the new one is ready. So a screen must take whatever it says about the result from the `view` and
 * `records` that come with it. The last result also stays while there is no view.
 */
export function useChunkedWork<T, View, Result>(
  records: readonly T[],
  view: View | undefined,
  work: Work<T, View, Result>,
  nothing: Result,
): Shown<T, View, Result> {
  const key = JSON.stringify(view)
  const [job, setJob] = useState<Job<T, View, Result>>({
    records: [],
    key: undefined,
    shown: { records: [], result: nothing },
  })
  if (view !== undefined && (job.records !== records || job.key !== key)) {
    const last = JSON.stringify(job.shown.view) === key ? job.shown : undefined
    setJob(afterChunk({ records, key, shown: job.shown, rest: toShow(records, view, work, last) }))
  }

  useEffect(() => {
    if (!job.rest) return
    const goOn = () => {
      const next = afterChunk(job)
      if (next.rest) timer = setTimeout(goOn)
      else setJob(next)
    }
    let timer = setTimeout(goOn)
    return () => clearTimeout(timer)
  }, [job])

  return job.shown
}
