import { useNavigation } from '@react-navigation/native'
import { useEffect, useEffectEvent } from 'react'
import { useOneAtATime } from '@/components/hooks/useOneAtATime'
import { useSignedInName } from '@/components/hooks/useSignedInName'
import { useWhenChanged } from '@/components/hooks/useWhenChanged'
import { useLoaded } from '@/components/loading/useLoaded'
import { actOrOfferSignIn } from '@/components/routing/actOrOfferSignIn'
import { address } from '@/core/address'
import { getAPIRequest } from '@/core/restClient'
import { addFriend, clearPublicProfile, removeFriend } from '@/state/actions/community'
import { getUserPublicProfileSuccess } from '@/state/actions/steps'
import { useAppDispatch } from '@/state/hooks'
import type { PublicProfile } from '@/state/records'

async function loadProfile(userName: string) {
  const { data } = await getAPIRequest<PublicProfile>(address('/users/{userName}', { userName }))
  if (!data.username) throw new Error('No user in the reply')
  return data
}

/**
 * Several profiles can be open in one stack, so each screen has its own copy. The one in front lends it to the store,
 * where the ratings page reads it.
 */
export function usePublicProfile(userName: string) {
  const dispatch = useAppDispatch()
  const navigation = useNavigation()
  const me = useSignedInName()
  // Whether the user is a friend depends on who asks.
  const loaded = useLoaded(`${userName} ${me}`, () => loadProfile(userName))
  const profile = loaded.data
  const isOwn = !!me && profile?.username.toLowerCase() === me.toLowerCase()

  const lendFromFront = useEffectEvent(() => {
    if (!navigation.isFocused()) return
    dispatch(profile ? getUserPublicProfileSuccess(profile) : clearPublicProfile())
  })
  useEffect(() => lendFromFront(), [profile])
  useEffect(() => navigation.addListener('focus', () => lendFromFront()), [navigation])

  const [changeFriendship, isChanging] = useOneAtATime(async (userName: string) => {
    if (!profile) return
    const { is_friend: wasFriend, username: friendName } = profile
    const show = (is_friend: boolean) => loaded.change((now) => ({ ...now, is_friend }))
    show(!wasFriend)
    const status = await dispatch((wasFriend ? removeFriend : addFriend)({ userName, friendName }))
    // A reload may have brought back the old state meanwhile.
    show(status ? !wasFriend : wasFriend)
  })
  // A friend may be added or removed on another page, or by a request from an earlier visit to this one. And what the user
  // has bought here is no longer for sale. The own profile may just have been edited.
  const occasions = ['friends', 'market'] as const
  useWhenChanged(isOwn ? [...occasions, 'visit'] : occasions, () => !isChanging && loaded.reload())

  return { loaded, isOwn, toggleFriend: () => actOrOfferSignIn(changeFriendship) }
}
