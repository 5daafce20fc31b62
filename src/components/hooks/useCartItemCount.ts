import { useCallback } from 'react'
import { graphqlClient } from '@/core/graphqlClient'
import { CartCountDocument } from '@/core/graphqlDocuments'
import { updateCartItemCount } from '@/state/actions/cart'
import { useAppDispatch } from '@/state/hooks'

/** Gives a function that asks how many items are in the cart, for the badges of the cart buttons. */
export function useCartItemCount() {
  const dispatch = useAppDispatch()
  return useCallback(async () => {
    const { data } = await graphqlClient.query({ query: CartCountDocument, fetchPolicy: 'network-only' })
    dispatch(updateCartItemCount(data?.cartCount?.totalCount ?? undefined))
  }, [dispatch])
}
