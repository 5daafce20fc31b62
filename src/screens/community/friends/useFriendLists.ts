import { useEffect, useEffectEvent } from 'react'
import { useWhenChanged } from '@/components/hooks/useWhenChanged'
import { useSliceList } from '@/components/lists/useSliceList'
import { listProgress, type ListState } from '@/components/loading/listState'
import { useLoaded } from '@/components/loading/useLoaded'
import { getActivity, getUserFriend } from '@/state/actions/community'
import { useAppDispatch, useAppSelector } from '@/state/hooks'
import type { Activity, Friend } from '@/state/records'
import type { RootState } from '@/state/store'

const PAGE = 25

const select = ({ userFriendReducer: slice }: RootState) => ({
  items: slice.getUserFriendSuccess,
  isLoading: slice.getUserFriendLoading,
  error: slice.getUserFriendError,
  nextPage: slice.getUserFriendNextPageUrl,
  total: slice.getUserFriendTotalItems,
})

export const nameOf = ({ user }: Friend) => user.username

/**
 * The friends, which the screen sorts itself. Once `isShown`, all pages are loaded before the first row: a later page
 * would put its rows above those that are being read.
 */
export function useFriends(userName: string, isShown: boolean): ListState<Friend> {
  const list = useSliceList(userName, {
    select,
    // With a page more than is there, new friends come along, and the list is still whole.
    load: (nextPage, rows = 0) => getUserFriend({ userName, page: 1, per_page: rows + PAGE, nextPage }),
  })
  useWhenChanged('friends', list.renew)

  const isPartial = isShown && list.hasMore && !list.hasFailed
  const isReady = isPartial && !list.isLoading && !list.isRefreshing && !list.isLoadingNext
  const loadMore = useEffectEvent(() => list.loadMore())
  useEffect(() => {
    if (isReady) loadMore()
  }, [isReady])
  return isPartial ? { ...list, isLoading: true, items: [] } : list
}

/** What the home has loaded is shown until the reply comes. */
export function useActivity(userName: string): ListState<Activity> {
  const dispatch = useAppDispatch()
  const earlier = useAppSelector((state) => state.activityList.activityListSuccess.activity)
  const { data, isLoading, hasFailed, retry, reload } = useLoaded(userName, async () => {
    const reply = await dispatch(getActivity({ userName }))
    if (!reply?.activity) throw new Error('No activity in the reply')
    return reply.activity
  })
  const items = data ?? earlier
  const load = items ? 'refresh' : 'first'
  return {
    ...listProgress(isLoading ? load : undefined, hasFailed ? load : undefined),
    items: items ?? [],
    loadMore: () => {},
    retry: () => void retry(),
    refresh: reload,
  }
}
