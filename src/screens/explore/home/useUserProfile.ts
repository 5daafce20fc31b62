import { getUserProfile } from '@/state/actions/account'
import { useAppDispatch } from '@/state/hooks'
import { useCachedQuery } from './useCachedQuery'

const cacheKey = (userName: string | undefined) => (userName ? `home:profile:${userName}` : null)

/** The user's profile: the stored one at once, then the service's, which all other screens get too. */
export function useUserProfile(userName: string | undefined) {
  const dispatch = useAppDispatch()
  const fetchProfile = async () => dispatch(getUserProfile(userName ?? ''))
  const { data: profile, ...query } = useCachedQuery(cacheKey(userName), fetchProfile, {
    fingerprint: 'useUserProfile|fetchProfile',
    owner: userName,
  })
  return { profile, ...query }
}
