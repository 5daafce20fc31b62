import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useState } from 'react'
import { logAppError } from '@/core/logAppError'
import { getCountry, getCurrency } from '@/state/actions/account'
import { getCollectionMedianData } from '@/state/actions/collection'
import { getActivity, getUserLists } from '@/state/actions/community'
import { getOfferMade } from '@/state/actions/offers'
import { fetchNewPurchasesParams, getUserPurchases } from '@/state/actions/purchases'
import { useAppDispatch } from '@/state/hooks'
import type { AppDispatch } from '@/state/store'

const fetchData = (dispatch: AppDispatch, userName: string) =>
  Promise.all([
    dispatch(getUserPurchases(fetchNewPurchasesParams)),
    dispatch(getCurrency()),
    dispatch(getCountry()),
    dispatch(getActivity({ userName })),
    dispatch(getUserLists({ username: userName, page: 1, per_page: 20 })),
    dispatch(getOfferMade({ status: 'Pending', inBackground: true })),
    dispatch(getCollectionMedianData({ userName })),
  ]).catch((error: unknown) =>
    logAppError(error, {
      fingerprint: 'AccountProfile|useFocusEffect|fetchData',
      additionalInfo: 'Failed to fetch user data',
    }),
  )

/** Fills the slices of the profile's sections whenever the screen comes to the front. */
export function useProfileLoads(userName: string | undefined) {
  const dispatch = useAppDispatch()
  const [isLoading, setLoading] = useState(true)
  const reload = useCallback(() => {
    if (userName) void fetchData(dispatch, userName).then(() => setLoading(false))
  }, [dispatch, userName])
  useFocusEffect(reload)
  return { isLoading, reload }
}
