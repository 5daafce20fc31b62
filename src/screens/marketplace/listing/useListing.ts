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
  const loaded = useLoaded(String(id), () => getSearchSaleItemListing({ id }))
  useWhenChanged(['cart', 'visit'], loaded.reload)

  const [isSoldOut, setSoldOut] = useState(false)
  // A load that fails for want of a connection tells nothing of the copy.
  const isGone = GONE.includes(failureStatus(loaded.error) ?? 0) || (loaded.hasFailed && isSoldOut)
  if (isGone !== isSoldOut) setSoldOut(isGone)
  useEffect(() => {
    // The lists that led here still offer it.
    if (isSoldOut) tellChanged(['market'])
  }, [isSoldOut])

  // A listing that is already shown stays, without a message, when it can't be reloaded.
  const hasFailed = loaded.hasFailed && !loaded.data && !isSoldOut
  useEffect(() => {
    if (hasFailed) showErrorMessage()
  }, [hasFailed])

  return { ...loaded, hasFailed, isSoldOut }
}
