import { useEffect, useState } from 'react'
import { AWAITED_STRETCH, idle, inStretches, type Stretchable } from './inStretches'
import type { LastView } from './listView'

type Arrange<T, View> = (records: readonly T[], view: View, last?: LastView<T>) => Stretchable<readonly T[]>

interface Shown<T, View> extends LastView<T> {
  /** For which the list stands; absent until the first one is ready. */
  readonly view?: View
  readonly key?: string
}

const areSame = <T>(one: readonly T[], other: readonly T[]) =>
  one.length === other.length && one.every((record, index) => record === other[index])

/**
 * What a view shows of the stored records. It is worked out after the drawing that asked for it, so that typing
 * stays smooth, and stays as it was while paused.
 */
export const useListView = <T, View>(
  records: readonly T[],
  view: View,
  arrange: Arrange<T, View>,
  isPaused: boolean,
) => {
  const key = JSON.stringify(view)
  const [shown, setShown] = useState<Shown<T, View>>({ records, list: records })
  const isDue = !isPaused && (shown.records !== records || shown.key !== key)

  useEffect(() => {
    if (!isDue) return
    let isOutdated = false
    const timer = setTimeout(async () => {
      const last = shown.key === key ? shown : undefined
      const list = await inStretches(arrange(records, view, last), AWAITED_STRETCH)
      if (!isOutdated) setShown({ records, view, key, list: areSame(shown.list, list) ? shown.list : list })
    })
    return () => {
      isOutdated = true
      clearTimeout(timer)
    }
  }, [isDue, records, view, key, arrange, shown])

  // The first typed letter is to find ready what every search needs, so one is made before.
  const isReady = !isPaused && !isDue && records.length > 0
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
