import { useShrinkingList } from '@/components/lists/useShrinkingList'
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
  page: slice.getUserFriendCurrentPage,
  total: slice.getUserFriendTotalItems,
})

export const nameOf = ({ user }: Friend) => user.username

export function useFriends(userName: string) {
  const pageOf = (page: number) => getUserFriend({ userName, page, per_page: PAGE })
  return useShrinkingList(userName, {
    select,
    keyOf: nameOf,
    perPage: PAGE,
    load: (nextPage) => (nextPage ? getUserFriend({ userName, nextPage }) : pageOf(1)),
    loadPage: pageOf,
  })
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
