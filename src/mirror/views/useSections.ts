import type { PausableWork } from '../runInChunks'
import type { Sections } from './listSections'
import { useChunkedWork } from './useChunkedWork'

const NONE = { data: [], flatData: [] }

/** The sections of a result of `useListView`, with the `view` and `records` that they belong to. */
export function useSections<T, View>(
  records: readonly T[],
  view: View | undefined,
  sectionsOf: (records: readonly T[], view: View) => PausableWork<Sections<T>>,
) {
  const { result: sections, ...shown } = useChunkedWork(records, view, sectionsOf, NONE)
  return { ...shown, sections }
}
