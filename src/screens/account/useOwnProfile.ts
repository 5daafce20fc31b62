import { useEffect } from 'react'
import { useWhenChanged } from '@/components/hooks/useWhenChanged'
import { useSignedInName } from '@/components/hooks/useSignedInName'
import { useLoaded } from '@/components/loading/useLoaded'
import { getUserProfile } from '@/state/actions/account'
import { useAppDispatch, useAppSelector } from '@/state/hooks'
import { store } from '@/state/store'

/** The signed-in user's profile, for a `Page`. It is loaded when the app starts; if that failed, this tries again. */
export function useOwnProfile() {
  const dispatch = useAppDispatch()
  const userName = useSignedInName()
  const slice = useAppSelector((state) => state.userProfileReducer)

  useEffect(() => {
    const { getUserProfileSuccess: held, getUserProfileError } = store.getState().userProfileReducer
    if (userName && !held.username && getUserProfileError) void dispatch(getUserProfile(userName))
  }, [dispatch, userName])

  const data = slice.getUserProfileSuccess.username ? slice.getUserProfileSuccess : undefined
  const hasFailed = !data && Boolean(slice.getUserProfileError) && !slice.getUserProfileLoading
  return {
    data,
    hasFailed,
    isLoading: !data && !hasFailed,
    retry: () => void (userName && dispatch(getUserProfile(userName))),
  }
}

/** The same for a form that edits it: read anew when the form opens, and when the user comes back to it. */
export function useNewestProfile() {
  const dispatch = useAppDispatch()
  const userName = useSignedInName()
  const { reload } = useLoaded(userName ?? '', async () => userName && dispatch(getUserProfile(userName)))
  useWhenChanged(['visit', 'return'], reload)
  return useOwnProfile()
}
