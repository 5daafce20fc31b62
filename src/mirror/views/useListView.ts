import { useEffect } from 'react'
import { whenIdle, type PausableWork } from '../runInChunks'
import type { LastView, ListViewOptions } from './listView'
import { useChunkedWork } from './useChunkedWork'

type Arrange<T, View> = (records: readonly T[], view: View, last?: LastView<T>) => PausableWork<readonly T[]>

/** What a view shows of the stored records. Without a view the list stays as it was. */
export const useListView = <T, View extends ListViewOptions>(
  records: readonly T[],
  view: View | undefined,
  arrange: Arrange<T, View>,
) => {
  const shown = useChunkedWork<T, View, readonly T[]>(records, view, arrange, [])

  // Prepares what every search needs before the first letter is typed.
  const isShown = shown.records === records && JSON.stringify(shown.view) === JSON.stringify(view)
  const isIdle = isShown && records.length > 0 && !view?.searchText
  useEffect(() => {
    if (!isIdle || !view) return
    let isOutdated = false
    const search = async () => {
      for (const _ of arrange(records, { ...view, searchText: 'a' })) {
        await whenIdle()
        if (isOutdated) return
      }
    }
    void search()
    return () => {
      isOutdated = true
    }
  }, [isIdle, records, view, arrange])

  return shown
}
