import { useNavigation } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { useIsFirstPaintDone } from '@/components/hooks/useIsFirstPaintDone'
import { useWhenChanged } from '@/components/hooks/useWhenChanged'
import { graphqlClient } from '@/core/graphqlClient'
import { GetUserSellerDetailsDocument } from '@/core/graphqlDocuments'
import { database, openList } from '@/mirror/localDatabase'
import { getCountry, getCurrency } from '@/state/actions/account'
import { getCollectionMedianData, getUserCollection, getUserWantList } from '@/state/actions/collection'
import { getActivity, getUserLists } from '@/state/actions/community'
import { getOfferMade } from '@/state/actions/offers'
import { fetchNewPurchasesParams, getUserPurchases } from '@/state/actions/purchases'
import { useAppDispatch, useAppSelector } from '@/state/hooks'
import type { AppDispatch } from '@/state/store'
import { canUserSell } from '@/utils/canUserSell'
import { isSignedInAs } from './isSignedInAs'
import { useCachedQuery } from './useCachedQuery'

/** No section shows more entries. */
const KEPT = 5
const NEWEST = { page: 1, per_page: KEPT, sort: 'added', sort_order: 'desc' }

/** All that the home shows of a user but the profile. Each part loads by itself, and shows its stored value until then. */
export function useHomeData(userName: string) {
  const visits = useVisits()
  const collectionChanges = useChanges('CollectionItem')
  const wantlistChanges = useChanges('WantlistItem')
  const user = { userName }

  useListsOfOtherScreens(userName, visits)
  const loadedValue = useAppSelector((state) => state.userCollectionMedian.userCollectionMedianData)
  const storedValue = useSection('value', userName, collectionChanges, (dispatch) =>
    dispatch(getCollectionMedianData(user)),
  )

  return {
    // Other pages load the value too, as after a change of the currency.
    value: loadedValue ?? storedValue.data,
    collection: useSection('collection', userName, collectionChanges, async (dispatch) => {
      return (await dispatch(getUserCollection({ ...user, id: 0, ...NEWEST })))?.releases
    }),
    wantlist: useSection('wantlist', userName, wantlistChanges, async (dispatch) => {
      return (await dispatch(getUserWantList({ ...user, ...NEWEST })))?.wants
    }),
    seller: useSection('seller', userName, 0, async () => {
      const { data } = await graphqlClient.query({
        query: GetUserSellerDetailsDocument,
        fetchPolicy: 'network-only',
      })
      return { canSell: canUserSell(data?.getMarkSellItemsForSale) }
    }),
    purchases: useSection('purchases', userName, visits, async (dispatch) => {
      return (await dispatch(getUserPurchases(fetchNewPurchasesParams)))?.items.slice(0, KEPT)
    }),
    activity: useSection('activity', userName, visits, async (dispatch) => {
      return (await dispatch(getActivity(user)))?.activity?.slice(0, KEPT)
    }),
    lists: useSection('lists', userName, visits, async (dispatch) => {
      return (await dispatch(getUserLists({ username: userName, page: 1, per_page: 20 })))?.lists.slice(
        0,
        KEPT,
      )
    }),
  }
}

function useSection<Value>(
  name: string,
  userName: string,
  reloadOn: number,
  load: (dispatch: AppDispatch) => Promise<Value | undefined>,
) {
  const dispatch = useAppDispatch()
  return useCachedQuery(`home:${name}:${userName}`, () => load(dispatch), {
    fingerprint: `NewHomeScreen|${name}`,
    reloadOn,
    owner: userName,
  })
}

/** How long the home must stay in front to count as visited: a link to another page passes through it. */
const SHORTEST_VISIT = 100

/** How often the user has come back to the screen, or to the app after a long absence. */
function useVisits() {
  const navigation = useNavigation()
  const [visits, setVisits] = useState(0)
  useWhenChanged('visit', () =>
    setTimeout(() => {
      if (navigation.isFocused()) setVisits((before) => before + 1)
    }, SHORTEST_VISIT),
  )
  return visits
}

/** How often a stored list has gained or lost entries since it was opened, also while the screen was frozen. */
function useChanges(list: 'CollectionItem' | 'WantlistItem') {
  const [changes, setChanges] = useState(0)
  useEffect(() => {
    const listening = openList(list).then(() =>
      database.addListener(list, (_records, { deleted, inserted }) => {
        if (deleted.length || inserted.length) setChanges((before) => before + 1)
      }),
    )
    return () => void listening.then((stop) => stop())
  }, [list])
  return changes
}

/** Offers and settings ask for these lists in the store, which the home keeps fresh for them. */
function useListsOfOtherScreens(userName: string, visits: number) {
  const dispatch = useAppDispatch()
  const mayAsk = useIsFirstPaintDone()
  useEffect(() => {
    if (!mayAsk || !isSignedInAs(userName)) return
    void dispatch(getCurrency())
    void dispatch(getCountry())
    void dispatch(getOfferMade({ status: 'Pending', inBackground: true }))
  }, [dispatch, mayAsk, userName, visits])
}
