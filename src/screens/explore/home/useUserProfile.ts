import { useWhenChanged } from '@/components/hooks/useWhenChanged'
import { getUserProfile } from '@/state/actions/account'
import { useAppDispatch } from '@/state/hooks'
import { store } from '@/state/store'
import { useCachedQuery } from './useCachedQuery'

const cacheKey = (userName: string | undefined) => (userName ? `home:profile:${userName}` : null)

/** The user's profile: the stored one at once, then the service's, which all other screens get too. */
export function useUserProfile(userName: string | undefined) {
  const dispatch = useAppDispatch()
  const fetchProfile = async () => {
    const loaded = await dispatch(getUserProfile(userName ?? ''))
    const { getUserProfileError } = store.getState().userProfileReducer
    // Thrown, so that it is reported.
    if (!loaded && getUserProfileError) throw getUserProfileError
    return loaded
  }
  const { data: profile, ...query } = useCachedQuery(cacheKey(userName), fetchProfile, {
    fingerprint: 'useUserProfile|fetchProfile',
    owner: userName,
  })
  // After an outage at the first sign-in there is nothing to show.
  useWhenChanged(['visit', 'return'], () => profile ?? query.refetch())
  return { profile, ...query }
}
