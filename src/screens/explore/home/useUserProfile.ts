import { address } from '@/core/address'
import { getAPIRequest } from '@/core/restClient'
import type { UserProfile } from '@/state/records'
import { useCachedQuery } from './useCachedQuery'

const cacheKey = (userName: string | undefined) => (userName ? `home:profile:${userName}` : null)

/** The user's profile: the stored one at once, then the service's. */
export function useUserProfile(userName: string | undefined) {
  const fetchProfile = async () => {
    const { status, data } = await getAPIRequest<UserProfile>(
      address('/users/{userName}', { userName: userName ?? '' }),
    )
    if (status !== 200) throw new Error(`Unexpected status ${status}`)
    return data
  }
  const { data: profile, ...query } = useCachedQuery(cacheKey(userName), fetchProfile, {
    fingerprint: 'useUserProfile|fetchProfile',
    owner: userName,
  })
  return { profile, ...query }
}
