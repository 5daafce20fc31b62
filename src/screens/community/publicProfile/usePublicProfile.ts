import { useNavigation } from '@react-navigation/native'
import { useEffect, useEffectEvent, useState } from 'react'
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

  // What the user has chosen last, until its request has ended. A press may take back the one before it, so it does not
  // wait for a reply; the requests go out in order.
  const [chosen, setChosen] = useState<{ isFriend: boolean }>()
  const isFriend = chosen?.isFriend ?? profile?.is_friend
  const [changeFriendship] = useOneAtATime(async (userName: string) => {
    if (!profile) return
    const choice = { isFriend: !isFriend }
    setChosen(choice)
    const change = (isFriend ? removeFriend : addFriend)({ userName, friendName: profile.username })
    void dispatch(change).then((status) => {
      if (status) loaded.change((now) => ({ ...now, is_friend: choice.isFriend }))
      setChosen((newest) => (newest === choice ? undefined : newest))
    })
  })
  // A friend may be added or removed on another page, or by a request from an earlier visit to this one. The own profile may
  // just have been edited.
  useWhenChanged(isOwn ? 'visit' : 'friends', () => !chosen && loaded.reload())

  return { loaded, isOwn, isFriend, toggleFriend: () => actOrOfferSignIn(changeFriendship) }
}
