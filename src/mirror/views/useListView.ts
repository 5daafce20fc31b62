import { useEffect, useLayoutEffect, useState } from 'react'
import { idle, oneStretch, type Stretchable } from '../inStretches'
import type { LastView, ListViewOptions } from './listView'

/** Longer than that of other work, since the user waits, and each pause lets a drawing of the old list go first. */
const STRETCH = 30

type Arrange<T, View> = (records: readonly T[], view: View, last?: LastView<T>) => Stretchable<readonly T[]>

interface Shown<T, View> extends LastView<T> {
  /** For which the list stands; absent until the first one is ready. */
  readonly view?: View
  readonly key?: string
}

const areSame = <T>(one: readonly T[], other: readonly T[]) =>
  one.length === other.length && one.every((record, index) => record === other[index])

/**
 * What a view shows of the stored records. What is quickly worked out, as a search is, comes with the drawing that asked
 * for it; a new order follows it. The list stays as it was while paused.
 */
export const useListView = <T, View extends ListViewOptions | undefined>(
  records: readonly T[],
  view: View,
  arrange: Arrange<T, View>,
  isPaused: boolean,
) => {
  const key = JSON.stringify(view)
  const [shown, setShown] = useState<Shown<T, View>>({ records, list: records })
  const isDue = !isPaused && (shown.records !== records || shown.key !== key)

  useLayoutEffect(() => {
    if (!isDue) return
    const work = arrange(records, view, shown.key === key ? shown : undefined)
    let timer: ReturnType<typeof setTimeout> | undefined
    const goOn = () => {
      const { done, value: list } = oneStretch(work, STRETCH)
      if (done) setShown({ records, view, key, list: areSame(shown.list, list) ? shown.list : list })
      else timer = setTimeout(goOn)
    }
    goOn()
    return () => clearTimeout(timer)
  }, [isDue, records, view, key, arrange, shown])

  // The first typed letter is to find ready what every search needs, so one is made before.
  const isReady = !isPaused && !isDue && records.length > 0 && !view?.searchText
  useEffect(() => {
    if (!isReady) return
    let isOutdated = false
    const search = async () => {
      for (const _ of arrange(records, { ...view, searchText: ' ' })) {
        await idle()
        if (isOutdated) return
      }
    }
    void search()
    return () => {
      isOutdated = true
    }
  }, [isReady, records, view, arrange])

  return shown
}
