import { useEffect } from 'react'
import { onServicesOn } from '@/core/consent'
import { identifyCustomerIOUser } from '@/core/customerMessaging'
import { setUserProperty } from '@/core/logEvent'
import { bugReporter } from '@/platform/bugReporter'
import { useAppSelector } from '@/state/hooks'
import type { UserProfile } from '@/state/records'

/** Identifies the user to the monitoring and messaging services, again when the profile changes or the user consents. */
export function useIdentifiedUser() {
  const profile = useAppSelector((state) => state.userProfileReducer.getUserProfileSuccess)
  useEffect(() => {
    if (!profile?.username) return
    const { email, id, username, resource_url } = profile
    const tell = () => {
      if (email) bugReporter.identify(email, username)
      bugReporter.setUserData(JSON.stringify({ resource_url }))
      bugReporter.setInvocationEvents([])
      if (email && id) identifyCustomerIOUser(email, String(id))
      for (const [name, value] of Object.entries(userProperties(profile))) {
        if (value !== undefined) void setUserProperty(name, String(value))
      }
    }
    tell()
    return onServicesOn(tell)
  }, [profile])
}

const userProperties = (profile: Partial<UserProfile>) => ({
  user_name: profile.username,
  user_id: profile.id,
  collection_count: profile.num_collection ?? 0,
  wantlist_count: profile.num_wantlist ?? 0,
  inventory_count: profile.num_for_sale ?? 0,
  is_seller: (profile.num_for_sale ?? 0) > 0,
  public_collection: profile.public_collection,
  public_wantlist: profile.public_wantlist,
  accepts_marketing_push: false,
  currency: profile.curr_abbr || undefined,
})
