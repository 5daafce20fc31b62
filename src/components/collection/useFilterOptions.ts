import { useState } from 'react'
import { runToEnd, type PausableWork } from '@/mirror/runInChunks'
import { useChunkedWork } from '@/mirror/views/useChunkedWork'
import { formatCount } from '@/utils/formatCount'
import { produceFilterOption, type FacetItem, type FilterOption } from './produceFilterOption'

/** The sections without their values, while the filter sheet waits for these to be counted. */
const NOT_COUNTED = runToEnd(produceFilterOption([]))

function* optionsToDraw(items: readonly FacetItem[]): PausableWork<readonly FilterOption[]> {
  const options = yield* produceFilterOption(items)
  // The first number to be formatted loads the device's rules, which takes longer than drawing all the values.
  formatCount(0)
  yield
  return options
}

/**
 * The facet sections of the collection or the wantlist. With 50,000 items they take a moment, and most visits need none,
 * so they are counted from when the filter sheet first opens: call `count` then.
 */
export function useFilterOptions(items: readonly FacetItem[]) {
  const [isWanted, setWanted] = useState(false)
  const { result, view } = useChunkedWork(items, isWanted || undefined, optionsToDraw, NOT_COUNTED)
  return { options: result, areCounted: !!view, count: () => setWanted(true) }
}

/** The name of an artist as the list spells it. The given name may differ in upper and lower case. */
export function listedArtist(items: readonly FacetItem[], name: string) {
  const wanted = name.toLowerCase()
  for (const { release } of items)
    for (const { displayName } of release?.primaryArtists ?? [])
      if (displayName?.toLowerCase() === wanted) return displayName
  return name
}
