import type { PausableWork } from '../runInChunks'

const RUN = 2000

type Compare<T> = (one: T, other: T) => number

function* merge<T>(left: readonly T[], right: readonly T[], compare: Compare<T>): PausableWork<T[]> {
  if (compare(left.at(-1)!, right[0]!) <= 0) return [...left, ...right]
  const merged: T[] = []
  let next = 0
  for (const [index, item] of left.entries()) {
    if (index % RUN === 0) yield
    while (next < right.length && compare(right[next]!, item) < 0) merged.push(right[next++]!)
    merged.push(item)
  }
  return merged.concat(right.slice(next))
}

/** A stable sort that can pause. */
export function* mergeSort<T>(items: readonly T[], compare: Compare<T>): PausableWork<T[]> {
  let runs: T[][] = []
  for (let start = 0; start < items.length; start += RUN) {
    runs.push(items.slice(start, start + RUN).sort(compare))
    yield
  }
  while (runs.length > 1) {
    const merged: T[][] = []
    for (let index = 0; index < runs.length; index += 2) {
      const [left, right] = [runs[index]!, runs[index + 1]]
      merged.push(right ? yield* merge(left, right, compare) : left)
    }
    runs = merged
  }
  return runs[0] ?? []
}
