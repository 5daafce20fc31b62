import { NavigationContext } from '@react-navigation/native'
import { use, useEffect, useEffectEvent, useRef, useState } from 'react'
import { shallowEqual, useStore } from 'react-redux'
import { listProgress, type ListLoad, type ListState } from '@/components/loading/listState'
import { useAppDispatch, useAppSelector } from '@/state/hooks'
import type { Thunk } from '@/state/request'
import type { RootState } from '@/state/store'

export type SliceList<Item> = {
  /**
   * The action that loads the page behind the link or, without one, the first page. A list that is renewed asks for a
   * first page of at least so many rows.
   */
  load: (nextPage?: string, rows?: number) => Thunk<Promise<unknown>>
  /** The slice's own fields, as they stand. */
  select: (state: RootState) => {
    items: readonly Item[]
    isLoading: boolean
    error: unknown
    nextPage: string | undefined
    total?: number
  }
  /**
   * Loads the rows again on every way back to the screen, and keeps them until they are there. For a slice in which all
   * screens load the same list.
   */
  refreshesOnReturn?: boolean
}

/** The load that ended last, or is running. */
type Last<Slice> = {
  query: string
  which: ListLoad
  isRunning: boolean
  /** The rows as they stood when another screen took the slice, until they are there again. */
  kept?: Slice
}

const NO_ITEMS: readonly never[] = []

/**
 * `usePagedList` for a list that lives in a slice. What an earlier visit left there is never shown. When another screen
 * has used the slice meanwhile, the list keeps its rows and loads them again on the way back.
 *
 * @param query names what is listed; another one starts again at the first page
 */
export function useSliceList<Item>(
  query: string,
  { load, select, refreshesOnReturn }: SliceList<Item>,
): ListState<Item> & { hasMore: boolean; renew: () => Promise<unknown> } {
  const slice = useAppSelector(select, shallowEqual)
  const store = useStore<RootState>()
  const dispatch = useAppDispatch()
  const navigation = use(NavigationContext)

  const [last, setLast] = useState<Last<typeof slice>>({ query, which: 'first', isRunning: true })
  if (last.query !== query) setLast({ query, which: 'first', isRunning: true })
  const shown = last.kept ?? slice
  // The newest request, the only one whose end changes what is shown. Null while none is running.
  const underWay = useRef<{ which: ListLoad }>(null)
  // After a failed reload the rows may have moved, so the end of the list asks for all of them again.
  const isOutdated = useRef(false)
  // Another screen has loaded the slice since this one has.
  const isTaken = useRef(false)

  const ask = async (which: ListLoad, nextPage?: string, rows?: number) => {
    const request = { which }
    underWay.current = request
    isTaken.current = false
    await dispatch(load(nextPage, rows))
    if (underWay.current !== request) return
    underWay.current = null
    // After a load that went well, only a reload of its rows by an action can fail.
    const hasWorked = !select(store.getState()).error
    if (!nextPage) isOutdated.current = !hasWorked
    setLast(({ kept }) =>
      hasWorked ? { query, which: 'refresh', isRunning: false } : { query, which, isRunning: false, kept },
    )
    return hasWorked
  }
  const run = (which: ListLoad, nextPage?: string, rows?: number) => {
    setLast((now) => ({ ...now, which, isRunning: true }))
    return ask(which, nextPage, rows)
  }

  // A next page can't be asked for once an action has emptied or shortened the list.
  const which = last.which === 'next' && !shown.nextPage ? 'refresh' : last.which
  const failed = !last.isRunning && !slice.isLoading && slice.error ? which : undefined
  const isVoid = last.which === 'first' && (last.isRunning || Boolean(slice.error))
  const items = isVoid ? NO_ITEMS : shown.items
  // An action can reload the slice too, as after a write.
  const isReloaded = slice.isLoading && items.length === 0
  // What has just been asked for may not be drawn yet.
  const refresh = (rows?: number) =>
    run(isVoid || underWay.current?.which === 'first' ? 'first' : 'refresh', undefined, rows)
  // With one more, a list that waits at its end goes on.
  const renew = () => {
    const isAtEnd = underWay.current?.which === 'next' || failed !== undefined
    return refresh(items.length && items.length + Number(isAtEnd))
  }

  const start = useEffectEvent(() => void ask('first'))
  useEffect(() => start(), [query])

  const held = useEffectEvent(() => select(store.getState()))
  const returned = useEffectEvent(async () => {
    // What a write has changed is renewed in this very moment, and then nothing is left to do.
    await undefined
    if (!isTaken.current && underWay.current) return
    if (isTaken.current && items.length === 0) void run('first')
    else if (isTaken.current || last.kept || refreshesOnReturn) void renew()
  })
  useEffect(() => {
    if (!navigation) return
    // What changes the slice while this screen is out of sight is another screen's load. When one of ours is still
    // running, the loading flag does not change, but the rows are emptied.
    let before = held()
    const stopWatching = store.subscribe(() => {
      const now = held()
      const isInFront = navigation.isFocused()
      const isEmptied = now.items.length === 0 && before.items.length > 0
      const isLoaded = now.isLoading && (!before.isLoading || now.items.length === 0)
      if ((isEmptied || isLoaded) && !isInFront) {
        // Where all screens load the same list, the slice has its newest rows.
        const ours = refreshesOnReturn ? undefined : before
        // A list that was only emptied has lost its last row.
        if (isLoaded) setLast((now) => ({ ...now, kept: now.kept ?? ours }))
        isTaken.current = true
        // The end of ours tells nothing any more.
        if (underWay.current) underWay.current = { ...underWay.current }
      }
      // Another screen may empty the slice before it loads its own rows.
      if (isLoaded || isInFront || !isEmptied) before = now
    })
    const stopListening = navigation.addListener('focus', () => void returned())
    return () => {
      stopWatching()
      stopListening()
    }
  }, [navigation, store, refreshesOnReturn])

  const loadNext = () => {
    const now = select(store.getState())
    const { nextPage } = last.kept ?? now
    if (!nextPage || now.isLoading || underWay.current) return
    void (isOutdated.current ? run('next', undefined, items.length + 1) : run('next', nextPage))
  }

  return {
    ...listProgress(last.isRunning ? last.which : isReloaded ? 'first' : undefined, failed),
    items,
    total: isVoid ? undefined : shown.total,
    hasMore: Boolean(shown.nextPage),
    error: failed && slice.error,
    loadMore: () => {
      if (!isVoid && failed !== 'next') loadNext()
    },
    retry: () => (failed === 'next' ? loadNext() : void renew()),
    refresh: () => refresh(),
    renew,
  }
}
