import { ROUTES } from '@/constants/routes'
import { address } from '@/core/address'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { getAPIRequest } from '@/core/restClient'
import type { PublicProfile } from '../records'
import { get, post, remove, request, type Paging, type Thunk } from '../request'
import { action } from '../slice'
import { slices } from '../slices/slices'
import { resolvesToFalse } from '../write'

// Friends

type FriendChange = { userName: string; friendName: string }

const friendship = ({ friendName }: FriendChange) => `friend ${friendName}`

async function isFriend(userName: string) {
  const { data } = await getAPIRequest<PublicProfile>(address('/users/{userName}', { userName }))
  return data.is_friend
}

export const getUserFriend = request({
  send: ({ nextPage, userName = '', page, per_page }: Paging & { userName?: string }) =>
    get(nextPage || address('/users/{userName}/friends', { userName, page, per_page })),
  into: slices.userFriendReducer,
  keptByCaller: true,
  result: ({ data }) => data,
})
export const clearUserFriends = action('CLEAR_USER_FRIENDS')
export const getUpdatedFriend = action<{ friendName: string }>('GET_UPDATED_FRIENDS')

export const addFriend = request({
  send: ({ userName, friendName }: FriendChange) =>
    post(address('/users/{userName}/friends', { userName }), { username: friendName }),
  into: slices.addFriend,
  target: friendship,
  expects: 201,
  inDoubt: {
    place: 'your friends list',
    changes: ['friends'],
    isDone: ([{ friendName }]) => isFriend(friendName),
  },
  after: () => void logEvent(AnalyticsGeneralEventKey.PROFILE_CLICK_FRIEND_ADD),
  result: ({ status }) => status,
  banner: true,
})
export const clearUserFriendStatus = action('CLEAR_USER_FRIEND_STATUS')

export const removeFriend = request({
  send: ({ userName, friendName }: FriendChange) =>
    remove(address('/users/{userName}/friends', { userName }), { username: friendName }),
  into: slices.removeFriend,
  target: friendship,
  expects: 'any success',
  inDoubt: {
    place: 'your friends list',
    changes: ['friends'],
    isDone: ([{ friendName }]) => resolvesToFalse(isFriend(friendName)),
  },
  after: ({ dispatch, args: [{ friendName }] }) => {
    void logEvent(AnalyticsGeneralEventKey.PROFILE_CLICK_FRIEND_REMOVE)
    dispatch(getUpdatedFriend({ friendName }))
  },
  result: ({ status }) => status,
  banner: true,
})

export const getActivity = request({
  send: ({ userName }: { userName: string }) =>
    get(address('/users/{userName}/friends/activity', { userName })),
  into: slices.activityList,
  keptByCaller: true,
  result: ({ data }) => data,
})

// Public profile

type ProfileStatus = 'Success' | 'Error'
type Navigation = { navigate(route: string, parameters: { userName: string }): void }

const getPublicProfile = request({
  send: (userName: string) => get(address('/users/{userName}', { userName })),
  into: slices.getPublicProfile,
  result: (): ProfileStatus => 'Success',
  failed: (): ProfileStatus => 'Error',
})

/** Loads another user's profile and, with a navigation, opens its page. */
export const getUserPublicProfiles =
  (
    userName: string,
    navigation?: Navigation,
    onStatus?: (status: ProfileStatus) => void,
  ): Thunk<Promise<void>> =>
  async (dispatch) => {
    const status = await dispatch(getPublicProfile(userName))
    if (status) onStatus?.(status)
    if (status === 'Success') navigation?.navigate(ROUTES.PUBLIC_PROFILE, { userName })
  }
export const clearPublicProfile = action('CLEAR_PUBLIC_PROFILE')

// What a user has listed

export const getUserLists = request({
  send: ({ nextPage, username = '', page, per_page }: Paging & { username?: string }) =>
    get(nextPage || address('/users/{username}/lists', { username, page, per_page })),
  into: slices.getUserLists,
  keptByCaller: true,
  result: ({ data }) => data,
})
export const clearUserLists = action('CLEAR_USER_LIST')

export const userContributions = request({
  send: ({ username }: { username: string }) => get(address('/users/{username}/contributions', { username })),
  into: slices.userContributions,
})
export const userContributionsClear = action('USER_CONTRIBUTION_CLEAR')

export const userItemForSale = request({
  send: ({ username }: { username: string }) => get(address('/users/{username}/inventory', { username })),
  into: slices.userItemForSale,
})

export const userLits = request({
  send: ({ username }: { username: string }) => get(address('/users/{username}/lists', { username })),
  into: slices.userList,
})
export const clearUserLits = action('CLEAR_LISTS')
