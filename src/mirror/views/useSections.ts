import type { Stretchable } from '../inStretches'
import type { Sections } from './listSections'
import { useInStretches } from './useInStretches'

const NONE = { data: [], flatData: [] }

/** The sections of a result of `useListView`, with the `view` and `records` that they belong to. */
export function useSections<T, View>(
  records: readonly T[],
  view: View | undefined,
  sectionsOf: (records: readonly T[], view: View) => Stretchable<Sections<T>>,
) {
  const { result: sections, ...shown } = useInStretches(records, view, sectionsOf, NONE)
  return { ...shown, sections }
}
