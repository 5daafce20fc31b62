import { useNavigation } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { useIsFirstPictureShown } from '@/components/hooks/useIsFirstPictureShown'
import { graphqlClient } from '@/core/graphqlClient'
import { GetUserSellerDetailsDocument } from '@/core/graphqlDocuments'
import { useObject } from '@/mirror/useRealmContext'
import { getCountry, getCurrency } from '@/state/actions/account'
import { getCollectionMedianData, getUserCollection, getUserWantList } from '@/state/actions/collection'
import { getActivity, getUserLists } from '@/state/actions/community'
import { getOfferMade } from '@/state/actions/offers'
import { fetchNewPurchasesParams, getUserPurchases } from '@/state/actions/purchases'
import { useAppDispatch, useAppSelector } from '@/state/hooks'
import type { AppDispatch } from '@/state/store'
import { canUserSell } from '@/utils/canUserSell'
import { useCachedQuery } from './useCachedQuery'

/** No section shows more entries. */
const KEPT = 5
const NEWEST = { page: 1, per_page: KEPT, sort: 'added', sort_order: 'desc' }

/** All that the home shows of a user but the profile. Each part comes by itself, first as it was stored last time. */
export function useHomeData(userName: string) {
  const visits = useVisits()
  const counts = useObject('UserCounts', 1)
  const collectionChanges = useChanges(counts?.collectionCount)
  const wantlistChanges = useChanges(counts?.wantlistCount)
  const user = { userName }

  useListsOfOtherScreens(visits)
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
  const fetchValue = async () => {
    const value = await load(dispatch)
    if (value === undefined) throw new Error(`No ${name} for the home`)
    return value
  }
  return useCachedQuery(`home:${name}:${userName}`, fetchValue, {
    fingerprint: `NewHomeScreen|${name}`,
    reloadOn,
  })
}

/** How often the user has come back to the screen. */
function useVisits() {
  const navigation = useNavigation()
  const [visits, setVisits] = useState(0)
  useEffect(() => navigation.addListener('focus', () => setVisits((before) => before + 1)), [navigation])
  return visits
}

/** How often a stored list has grown or shrunk since it was opened. */
function useChanges(length: number | undefined) {
  const [{ known, changes }, setState] = useState({ known: length, changes: 0 })
  if (length !== known) setState({ known: length, changes: changes + Number(known !== undefined) })
  return changes
}

/** Offers and settings ask for these lists in the store, which the home keeps fresh for them. */
function useListsOfOtherScreens(visits: number) {
  const dispatch = useAppDispatch()
  const mayAsk = useIsFirstPictureShown()
  useEffect(() => {
    if (!mayAsk) return
    void dispatch(getCurrency())
    void dispatch(getCountry())
    void dispatch(getOfferMade({ status: 'Pending', inBackground: true }))
  }, [dispatch, mayAsk, visits])
}
