import { useEffect, useState } from 'react'
import { useWhenChanged } from '@/components/hooks/useWhenChanged'
import { useLoaded } from '@/components/loading/useLoaded'
import { showErrorMessage } from '@/components/notices/flashMessages'
import { failureStatus } from '@/core/restClient'
import { getSearchSaleItemListing } from '@/state/actions/cart'
import { tellChanged } from '@/state/changes'

const GONE = [400, 401, 403, 404]

/** A listing, read again whenever its page is back in front: it may have left the cart, or the market. */
export function useListing(id: number | string) {
  // Until the copy is read again: a load that fails for want of a connection tells nothing of it.
  const [isSoldOut, setSoldOut] = useState(false)
  const loaded = useLoaded(String(id), () =>
    getSearchSaleItemListing({ id }).then(
      (listing) => {
        setSoldOut(false)
        return listing
      },
      (error: unknown) => {
        if (GONE.includes(failureStatus(error) ?? 0)) {
          setSoldOut(true)
          // The lists that led here still offer it.
          tellChanged(['market'])
        }
        throw error
      },
    ),
  )
  useWhenChanged(['cart', 'visit'], loaded.reload)

  // A listing that is shown stays without a word when it can't be read again.
  const hasFailed = loaded.hasFailed && !loaded.data && !isSoldOut
  useEffect(() => {
    if (hasFailed) showErrorMessage()
  }, [hasFailed])

  return { ...loaded, hasFailed, isSoldOut }
}
