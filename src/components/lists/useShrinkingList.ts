import { useRef } from 'react'
import type { Thunk } from '@/state/request'
import type { RootState } from '@/state/store'
import { useSliceList, type SliceList } from './useSliceList'

type ShrinkingList<Item> = Pick<SliceList<Item>, 'load'> & {
  keyOf: (item: Item) => string | number
  /** As in `useSliceList`, with the number of the last loaded page. */
  select: (state: RootState) => ReturnType<SliceList<Item>['select']> & { page: number }
  perPage: number
  /** The action that loads a page by its number. */
  loadPage: (page: number) => Thunk<Promise<unknown>>
  /** False for a row that is still drawn, but that the service's list no longer holds; by default all are in it. */
  isListed?: (item: Item) => boolean
}

/**
 * `useSliceList` for a list that the user takes rows out of. Later rows then move up into the loaded pages, and the
 * next link would skip them; so the page with the gap is asked for again.
 */
export function useShrinkingList<Item>(
  query: string,
  { load, select, keyOf, perPage, loadPage, isListed = () => true }: ShrinkingList<Item>,
) {
  const lastGap = useRef('')

  return useSliceList(query, {
    select,
    load: (nextPage) => async (dispatch, getState) => {
      if (!nextPage) {
        lastGap.current = ''
        return dispatch(load())
      }
      const { items, page, total } = select(getState())
      const count = new Set(items.filter(isListed).map(keyOf)).size
      const gap = `${count} of ${total}`
      if (count >= page * perPage || gap === lastGap.current) return dispatch(load(nextPage))
      await dispatch(loadPage(Math.floor(count / perPage) + 1))
      // A gap that asking again does not close is not asked for twice.
      if (!select(getState()).error) lastGap.current = gap
    },
  })
}
