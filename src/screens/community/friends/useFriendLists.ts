import { useEffect, useEffectEvent } from 'react'
import { useWhenChanged } from '@/components/hooks/useWhenChanged'
import { useAction } from '@/components/hooks/useAction'
import { restPage } from '@/components/loading/listPages'
import { listProgress, type ListState } from '@/components/loading/listState'
import { useLoaded } from '@/components/loading/useLoaded'
import { usePagedList } from '@/components/loading/usePagedList'
import { getActivity, getUpdatedFriend, getUserFriend } from '@/state/actions/community'
import { useAppDispatch, useAppSelector } from '@/state/hooks'
import type { Activity, Friend } from '@/state/records'
import { MAX_ROWS } from '@/state/request'

export const nameOf = ({ user }: Friend) => user.username

/**
 * The friends, which the screen sorts itself. Once `isShown`, all pages are loaded before the first row: a later page
 * would put its rows above those that are being read.
 */
export function useFriends(userName: string, isShown: boolean): ListState<Friend> {
  const dispatch = useAppDispatch()
  const list = usePagedList(userName, async (nextPage?: string) => {
    const page = await dispatch(getUserFriend({ userName, page: 1, per_page: MAX_ROWS, nextPage }))
    return restPage(page?.friends, page?.pagination)
  })
  useWhenChanged('friends', list.renew)
  useAction(getUpdatedFriend, ({ friendName }) =>
    list.change((friends) => friends.filter((friend) => nameOf(friend) !== friendName)),
  )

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
  useWhenChanged('friends', reload)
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
