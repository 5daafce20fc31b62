import { useNavigation } from '@react-navigation/native'
import { useEffect, useEffectEvent } from 'react'
import { useStore } from 'react-redux'
import { useSliceList } from '@/components/lists/useSliceList'
import { listProgress, type ListState } from '@/components/loading/listState'
import { useLoaded } from '@/components/loading/useLoaded'
import { getActivity, getUserFriend } from '@/state/actions/community'
import { useAppDispatch, useAppSelector } from '@/state/hooks'
import type { Activity } from '@/state/records'
import type { RootState } from '@/state/store'

const PAGE = 25

const select = ({ userFriendReducer: slice }: RootState) => ({
  items: slice.getUserFriendSuccess,
  isLoading: slice.getUserFriendLoading,
  error: slice.getUserFriendError,
  nextPage: slice.getUserFriendNextPageUrl,
  total: slice.getUserFriendTotalItems,
})

export function useFriends(userName: string) {
  const store = useStore<RootState>()
  const navigation = useNavigation()
  const list = useSliceList(userName, {
    load: (nextPage) => getUserFriend({ userName, page: 1, per_page: PAGE, nextPage }),
    select,
  })

  // A removal moves the first friend of the next page onto one that is already loaded, where paging would miss them.
  const refillPages = useEffectEvent(() => {
    const { items, nextPage, isLoading } = select(store.getState())
    if (nextPage && !isLoading && items.length % PAGE !== 0) void list.refresh()
  })
  useEffect(() => navigation.addListener('focus', () => refillPages()), [navigation])
  return list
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
