import { useCallback } from 'react'
import { graphqlClient } from '@/core/graphqlClient'
import { CartCountDocument } from '@/core/graphqlDocuments'
import { updateCartItemCount } from '@/state/actions/cart'
import { useAppDispatch } from '@/state/hooks'
import type { Thunk } from '@/state/request'

/** The newest request. Only its reply counts: an earlier one may be from before the last change of the cart. */
let newest: Promise<unknown> | undefined

const readCount = (): Thunk<Promise<void>> => async (dispatch) => {
  const asked = graphqlClient.query({
    query: CartCountDocument,
    fetchPolicy: 'network-only',
    context: { queryDeduplication: false },
  })
  newest = asked
  const { data } = await asked
  if (newest === asked) dispatch(updateCartItemCount(data?.cartCount?.totalCount ?? undefined))
}

/** Gives a function that asks how many items are in the cart, for the badges of the cart buttons. */
export function useCartItemCount() {
  const dispatch = useAppDispatch()
  return useCallback(() => dispatch(readCount()), [dispatch])
}
