import { NavigationContext } from '@react-navigation/native'
import { use, useEffect, useEffectEvent, useRef, useState } from 'react'
import { shallowEqual, useStore } from 'react-redux'
import { listProgress, type ListLoad, type ListState } from '@/components/loading/listState'
import { useAppDispatch, useAppSelector } from '@/state/hooks'
import type { Thunk } from '@/state/request'
import type { RootState } from '@/state/store'

export type SliceList<Item> = {
  /** The action that loads the first page, or the page behind the link. */
  load: (nextPage?: string) => Thunk<Promise<unknown>>
  /** The slice's own fields, as they stand. */
  select: (state: RootState) => {
    items: readonly Item[]
    isLoading: boolean
    error: unknown
    nextPage: string | undefined
    total?: number
  }
  /** Loads the first page on every way back to the screen, and keeps the rows until it is there. */
  refreshesOnReturn?: boolean
}

const NO_ITEMS: readonly never[] = []

/**
 * `usePagedList` for a list that lives in a slice. What an earlier visit left there is never shown, and when another
 * screen has used the slice meanwhile, the list is loaded again on the way back.
 *
 * @param query names what is listed; another one starts again at the first page
 */
export function useSliceList<Item>(
  query: string,
  { load, select, refreshesOnReturn }: SliceList<Item>,
): ListState<Item> {
  const slice = useAppSelector(select, shallowEqual)
  const store = useStore<RootState>()
  const dispatch = useAppDispatch()
  const navigation = use(NavigationContext)

  const [last, setLast] = useState({ query, which: 'first' as ListLoad, isRunning: true })
  if (last.query !== query) setLast({ query, which: 'first', isRunning: true })
  // The newest request, the only one whose end changes what is shown. Null while none is running.
  const underWay = useRef<symbol>(null)

  const ask = async (which: ListLoad, nextPage?: string) => {
    const request = Symbol()
    underWay.current = request
    await dispatch(load(nextPage))
    if (underWay.current !== request) return
    underWay.current = null
    // After a load that went well, only a reload of its rows by an action can fail.
    const hasWorked = !select(store.getState()).error
    setLast({ query, which: hasWorked ? 'refresh' : which, isRunning: false })
  }
  const run = (which: ListLoad, nextPage?: string) => {
    setLast({ query, which, isRunning: true })
    return ask(which, nextPage)
  }

  // A next page can't be asked for once an action has emptied or shortened the list.
  const which = last.which === 'next' && !slice.nextPage ? 'refresh' : last.which
  const failed = !last.isRunning && !slice.isLoading && slice.error ? which : undefined
  const isVoid = last.which === 'first' && (last.isRunning || Boolean(slice.error))
  const items = isVoid ? NO_ITEMS : slice.items
  // An action can reload the slice too, as after a write.
  const isReloaded = slice.isLoading && items.length === 0
  const refresh = () => run(isVoid ? 'first' : 'refresh')

  const start = useEffectEvent(() => void ask('first'))
  useEffect(() => start(), [query])

  const held = useEffectEvent(() => select(store.getState()))
  const returned = useEffectEvent((isTaken: boolean) => {
    if (isTaken) void run('first')
    else if (refreshesOnReturn && !underWay.current) void refresh()
  })
  useEffect(() => {
    if (!navigation) return
    // What changes the slice while this screen is out of sight is another screen's load. When one of ours is still
    // running, the loading flag does not change, but the rows are emptied.
    let isTaken = false
    let before = held()
    const stopWatching = store.subscribe(() => {
      const now = held()
      const hasStarted = now.isLoading && (!before.isLoading || now.items.length === 0)
      const wasCleared = now.items.length === 0 && before.items.length > 0
      if ((hasStarted || wasCleared) && !navigation.isFocused()) isTaken = true
      before = now
    })
    const stopListening = navigation.addListener('focus', () => {
      returned(isTaken)
      isTaken = false
    })
    return () => {
      stopWatching()
      stopListening()
    }
  }, [navigation, store])

  const loadNext = () => {
    const { nextPage, isLoading } = select(store.getState())
    if (nextPage && !isLoading && !underWay.current) void run('next', nextPage)
  }

  return {
    ...listProgress(last.isRunning ? last.which : isReloaded ? 'first' : undefined, failed),
    items,
    total: isVoid ? undefined : slice.total,
    error: failed && slice.error,
    loadMore: () => {
      if (!isVoid && failed !== 'next') loadNext()
    },
    retry: () => (failed === 'next' ? loadNext() : void refresh()),
    refresh,
  }
}
