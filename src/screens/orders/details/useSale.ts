import { useWhenChanged } from '@/components/hooks/useWhenChanged'
import type { Loaded } from '@/components/loading/Page'
import { useLoaded } from '@/components/loading/useLoaded'
import { useAppDispatch } from '@/state/hooks'
import type { Identifier } from '@/state/records'
import type { Thunk } from '@/state/request'

/**
 * One of the replies that a sale's page shows. The page keeps its own, since the slices hold whichever sale was loaded
 * last, for instance after a slow write on a page that was left.
 */
export function useSalePart<Reply>(
  id: Identifier,
  load: (id: Identifier) => Thunk<Promise<Reply | undefined>>,
) {
  const dispatch = useAppDispatch()
  return useLoaded(String(id), async () => {
    // Without an id the address would be that of the list.
    const reply = id === '' ? undefined : await dispatch(load(id))
    if (!reply) throw new Error('A part of the sale could not be loaded.')
    return reply
  })
}

type Part<Reply> = Loaded<Reply> & { reload: () => unknown }

/**
 * The sale's record for `Page`, once all parts have ended. They load again after each write to a sale, and whenever the
 * page comes back to the front.
 */
export function useSale<Sale>(kind: 'orders' | 'purchases', record: Part<Sale>, others: Part<unknown>[]) {
  const reload = () => [record, ...others].forEach((part) => void part.reload())
  useWhenChanged([kind, 'visit', 'return'], reload)

  const isLoading = [record, ...others].some((part) => part.isLoading)
  return {
    data: isLoading ? undefined : record.data,
    isLoading,
    hasFailed: record.hasFailed,
    reload,
    retry: () => {
      void record.retry()
      others.forEach((part) => void part.reload())
    },
  }
}
