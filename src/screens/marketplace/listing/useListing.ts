import { useEffect } from 'react'
import { useWhenChanged } from '@/components/hooks/useWhenChanged'
import { useLoaded } from '@/components/loading/useLoaded'
import { showErrorMessage } from '@/components/notices/flashMessages'
import { failureStatus } from '@/core/restClient'
import { getSearchSaleItemListing } from '@/state/actions/cart'
import { tellChanged } from '@/state/changes'

const isGone = (error: unknown) => [400, 401, 403, 404].includes(failureStatus(error) ?? 0)

/** A listing, read again whenever its page is back in front: it may have left the cart, or the market. */
export function useListing(id: number | string) {
  const loaded = useLoaded(String(id), () =>
    getSearchSaleItemListing({ id }).catch((error: unknown) => {
      // The lists that led here still offer it.
      if (isGone(error)) tellChanged(['market'])
      throw error
    }),
  )
  useWhenChanged(['cart', 'visit'], loaded.reload)
  const isSoldOut = isGone(loaded.error)

  // A listing that is shown stays without a word when it can't be read again.
  const hasFailed = loaded.hasFailed && !loaded.data && !isSoldOut
  useEffect(() => {
    if (hasFailed) showErrorMessage()
  }, [hasFailed])

  return { ...loaded, hasFailed, isSoldOut }
}
