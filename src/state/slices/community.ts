import type { Activity, Friend, Listing, PublicProfile, SearchResult, UserList } from '../records'
import { blank, extend, fields, list, none, paged, single } from '../slice'

export const community = {
  userFriendReducer: extend(
    paged(fields('getUserFriend', 'Success'), 'GET_USER_FRIENDS', 'friends', list<Friend>(), {
      clear: 'CLEAR_USER_FRIENDS',
    }),
    {},
    {
      GET_UPDATED_FRIENDS: (
        { getUserFriendSuccess, getUserFriendTotalItems },
        { friendName }: { friendName: string },
      ) => {
        const kept = getUserFriendSuccess.filter(({ user }) => user.username !== friendName)
        const removed = getUserFriendSuccess.length - kept.length
        return { getUserFriendSuccess: kept, getUserFriendTotalItems: getUserFriendTotalItems - removed }
      },
    },
  ),

  activityList: single(
    fields('activityList', 'Success'),
    'GET_USER_ACTIVITY',
    blank<{ activity: Activity[] }>(),
  ),

  addFriend: single(fields('addFriend', 'Success'), 'ADD_FRIEND', none<unknown>(), {
    clear: 'CLEAR_USER_FRIEND_STATUS',
  }),
  removeFriend: single(fields('removeFriend', 'Data'), 'REMOVE_FRIEND', none<unknown>()),

  getPublicProfile: single(
    fields('getUserPublicProfile', 'Success'),
    'GET_USER_PUBLIC_PROFILE',
    blank<PublicProfile>(),
    { startsLoading: true, clear: 'CLEAR_PUBLIC_PROFILE' },
  ),

  getUserLists: paged(fields('getUserList', 'Success'), 'GET_USER_LIST', 'lists', list<UserList>(), {
    clear: 'CLEAR_USER_LIST',
  }),

  // Nobody reads the following three.
  userContributions: paged(
    fields('userContributions', 'Data'),
    'USER_CONTRIBUTION',
    'contributions',
    list<SearchResult>(),
    { clear: 'USER_CONTRIBUTION_CLEAR' },
  ),
  userItemForSale: paged(
    fields('userItemForSale', 'Data'),
    'USER_ITEM_FOR_SALE',
    'listings',
    list<Listing>(),
  ),
  userList: paged(fields('userList', 'Data'), 'USER_LISTS', 'lists', list<UserList>(), {
    clear: 'CLEAR_LISTS',
  }),
}
